using System.Xml.Linq;

namespace Engine.Templates;

/// <summary>A scene object with everything below it, written in XML, to be built as often as needed.</summary>
public sealed class Template : Thing
{
    private readonly Vocabulary words;
    private ObjectPlan? linked;

    private Template(string name, ObjectPlan plan, Vocabulary words) => (Name, Plan, this.words) = (name, plan, words);

    internal ObjectPlan Plan { get; }

    /// <param name="name">The last part of it becomes the name of what is built.</param>
    /// <param name="file">How mistakes call it; null for the name.</param>
    /// <exception cref="ContentException">Tells everything that is wrong.</exception>
    public static Template Read(string name, string xml, Vocabulary words, string? file = null)
    {
        var reader = new TemplateReader(words, file ?? name);
        ObjectPlan plan = reader.ReadRoot(ContentXml.Parse(file ?? name, xml), name[(name.LastIndexOf('/') + 1)..]);
        return reader.Mistakes.Count == 0 ? new(name, plan, words) : throw new ContentException(reader.Mistakes);
    }

    /// <summary>Builds it under a parent, or at the root of the active scene. Its behaviours wake together once all objects stand.</summary>
    public SceneObject Build(Transform? parent = null, bool active = true)
    {
        GameHost game = GameHost.Current;
        linked ??= TemplateLinker.Link(Plan, words, game);
        SceneObject built = new TemplateBuilder(game).Build(linked, parent, isOn: false);
        built.Active = active && linked.Active != false;
        return built;
    }

    /// <summary>
    /// Checks it together with the templates that it uses, and builds it once in the running game, asleep, since components may
    /// refuse their values. Assets may be missing.
    /// </summary>
    /// <param name="find">Gives a template by its name.</param>
    /// <param name="mistakes">Gets everything that is wrong.</param>
    /// <returns>The assets and texts that it names.</returns>
    public IReadOnlyList<AssetReference> Check(Func<string, Template?> find, ICollection<Mistake> mistakes) =>
        TemplateLinker.Check([Plan], words, find, mistakes);
}

/// <summary>The objects of a scene, written in XML: as a template, with several roots.</summary>
public sealed class SceneTemplate : Thing
{
    private readonly Vocabulary words;
    private readonly List<ObjectPlan> plans;
    private List<ObjectPlan>? linked;

    private SceneTemplate(string name, List<ObjectPlan> plans, Vocabulary words) => (Name, this.plans, this.words) = (name, plans, words);

    /// <inheritdoc cref="Template.Read"/>
    public static SceneTemplate Read(string name, string xml, Vocabulary words, string? file = null)
    {
        var reader = new TemplateReader(words, file ?? name);
        XElement scene = ContentXml.Parse(file ?? name, xml);
        if (scene.Name != "scene") throw new ContentException(file ?? name, 1, $"expected scene, found {scene.Name}");
        List<ObjectPlan> plans = [.. scene.Elements().Select(root => reader.ReadRoot(root))];
        return reader.Mistakes.Count == 0 ? new(name, plans, words) : throw new ContentException(reader.Mistakes);
    }

    /// <inheritdoc cref="Template.Check"/>
    public IReadOnlyList<AssetReference> Check(Func<string, Template?> find, ICollection<Mistake> mistakes) =>
        TemplateLinker.Check(plans, words, find, mistakes);

    /// <summary>Creates the objects; whoever loads the scene wakes them.</summary>
    public void Build()
    {
        GameHost game = GameHost.Current;
        linked ??= plans.ConvertAll(plan => TemplateLinker.Link(plan, words, game));
        var builder = new TemplateBuilder(game);
        foreach (ObjectPlan plan in linked) builder.Build(plan, null, plan.Active ?? true);
    }
}

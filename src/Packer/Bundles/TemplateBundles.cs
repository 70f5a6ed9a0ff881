using Engine.Assets;
using Engine.Rendering;
using Engine.Templates;
using GameFramework;
using NewVelk;
using Packer.Config;
using Packer.Reading;

namespace Packer.Bundles;

/// <summary>Screens, things and scenes, each read as the game will read it, and materials.</summary>
internal sealed class TemplateBundles(ContentFolder content, TextTable texts, Mistakes mistakes)
{
    /// <summary>How the checks of a template or a scene begin: with a way to find the templates that it uses.</summary>
    private delegate IReadOnlyList<AssetReference> Check(Func<string, Template?> find);

    private readonly Dictionary<string, Template> templates = new(StringComparer.OrdinalIgnoreCase);

    /// <param name="catalogue">Has all other assets that templates may name; theirs are added.</param>
    public IEnumerable<Parcel> Pack(Catalogue catalogue)
    {
        var parcels = new List<(Parcel Parcel, Check? Check)>();
        foreach (ContentFile file in content.In("materials", ".xml"))
        {
            string name = NameOf(file);
            parcels.Add((Parcel(BundleNames.Of(BundleNames.MaterialPath(name)), file, bundle => bundle.AddMaterial("Materials/" + name, file.Text), typeof(Material), "Materials/" + name), null));
        }
        foreach ((ContentFile file, Template template) in Read(content.In("templates", ".xml"), static (name, file) => Template.Read(name, file.Text, GameWords.Vocabulary, file.FullPath)))
        {
            string name = NameOf(file);
            templates[name] = template;
            parcels.Add((Parcel(BundleNames.OfTemplate("Prefabs/" + name), file, bundle => bundle.AddTemplate("Prefabs/" + name, file.Text), typeof(Template), name), template.Check));
        }
        foreach ((ContentFile file, SceneTemplate scene) in Read(content.In("scenes", ".xml"), static (name, file) => SceneTemplate.Read(name, file.Text, GameWords.Vocabulary, file.FullPath)))
        {
            string name = NameOf(file);
            parcels.Add((Parcel(BundleNames.OfScene(name), file, bundle => bundle.AddScene(name, file.Text), typeof(SceneTemplate), name), scene.Check));
        }
        foreach ((Parcel parcel, _) in parcels) catalogue.Add(parcel);
        return parcels.Select(one => one.Check == null ? one.Parcel : one.Parcel with { Needs = Needs(one.Check, catalogue) });
    }

    /// <summary>The path below the folder of its kind.</summary>
    private static string NameOf(ContentFile file) => file.Path[(file.Path.IndexOf('/') + 1)..file.Path.LastIndexOf('.')];

    private static Parcel Parcel(string name, ContentFile file, Action<BundleWriter> add, Type type, string path) => new(name, Hash.Of(file.Text), bundle =>
    {
        add(bundle);
        return true;
    }) { Assets = [(type, path)] };

    private IEnumerable<(ContentFile File, T Read)> Read<T>(IReadOnlyList<ContentFile> files, Func<string, ContentFile, T> read) where T : class =>
        files.AsParallel().AsOrdered().Select(file => (File: file, Read: mistakes.Try(() => read(NameOf(file), file)))).Where(one => one.Read != null).ToList()!;

    /// <summary>The bundles of all that a template names; what is nowhere is a mistake.</summary>
    private string[] Needs(Check check, Catalogue catalogue)
    {
        var needs = new SortedSet<string>(StringComparer.Ordinal);
        IReadOnlyList<AssetReference>? references = mistakes.Try(() => check(name =>
        {
            if (catalogue.Find(typeof(Template), name) is not { } used) return null;
            needs.Add(used.Name);
            return templates[used.Assets[0].Path];
        }));
        foreach (AssetReference reference in references ?? [])
        {
            Parcel? parcel = catalogue.Find(reference.Type, reference.Name);
            bool isThere = reference.Type == typeof(TextKeyAttribute) ? texts.Has(reference.Name) : parcel != null;
            if (!isThere) mistakes.Add(reference.File, reference.Line, $"there is no {reference.Type.Name.Replace(nameof(Attribute), "")} {reference.Name}");
            else if (parcel != null && parcel.Name != BuiltIn.Name) needs.Add(parcel.Name);
        }
        return [.. needs];
    }
}

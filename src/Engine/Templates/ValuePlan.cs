using System.Collections;
using System.Runtime.CompilerServices;
using System.Xml.Linq;
using Engine.Animation;
using Engine.Assets;

namespace Engine.Templates;

/// <summary>A value as a template gives it. Each build makes its own, so that no two objects share what can change.</summary>
internal abstract class ValuePlan
{
    /// <summary>Whether it leads to other objects, and so waits until all of them stand.</summary>
    public virtual bool NeedsObjects => false;

    /// <summary>What it names outside the template.</summary>
    public virtual IEnumerable<AssetReference> References => [];

    public abstract object? Make(in Place place);

    public virtual IEnumerable<ValuePlan> Parts => [];

    /// <summary>Where in the scene a value is made.</summary>
    /// <param name="Owner">The object whose component gets it.</param>
    /// <param name="Root">The topmost object of the template in which it was written.</param>
    internal readonly record struct Place(SceneObject Owner, SceneObject Root);
}

internal sealed class Constant(object? value) : ValuePlan
{
    public object? Value => value;

    public override object? Make(in Place place) => value;
}

/// <summary>An asset that is looked up at each build, wherever it is loaded then.</summary>
internal sealed class AssetPlan(Type type, string name, string file, int line) : ValuePlan
{
    public AssetReference Reference { get; } = new(type, name, file, line);

    public override IEnumerable<AssetReference> References => [Reference];

    public override object? Make(in Place place)
    {
        Thing? asset = place.Owner.Game.Assets.Find(type, name);
        if (asset == null) Log.Error($"{file}({line}): the {type.Name} {name} is in no open bundle.");
        return asset;
    }
}

/// <summary>The key of a text: the text itself is the game's matter.</summary>
internal sealed class TextKeyPlan(string key, string file, int line) : ValuePlan
{
    public override IEnumerable<AssetReference> References => [new(typeof(TextKeyAttribute), key, file, line)];

    public override object Make(in Place place) => key;
}

/// <summary>A clip that stands in the template itself. All that one game builds share it.</summary>
internal sealed class ClipPlan(XElement clip, string file, IReadOnlyList<AssetReference> references) : ValuePlan
{
    private readonly ConditionalWeakTable<AssetStore, Clip> clips = [];

    public override IEnumerable<AssetReference> References => references;

    public override object Make(in Place place) => clips.GetValue(place.Owner.Game.Assets, assets => new ClipReader(assets).Read(file, clip)[0]);
}

/// <summary>The number of a layer, or the bits of several.</summary>
internal sealed class LayerPlan(LayerList list, string[] names) : ValuePlan
{
    public override object? Make(in Place place) => list switch
    {
        LayerList.Layers => place.Owner.Game.Layers[names[0]],
        LayerList.SortingLayers => place.Owner.Game.SortingLayers[names[0]],
        _ => place.Owner.Game.Layers.Mask(names),
    };
}

/// <summary>Another object of the same template, or a component on it.</summary>
internal sealed class ObjectReference(Type type, string path, string file, int line) : ValuePlan
{
    public override bool NeedsObjects => true;

    public string Path => path;
    public string File => file;
    public int Line => line;

    public override object? Make(in Place place)
    {
        Transform? at = path.StartsWith('/') ? place.Root.Transform : place.Owner.Transform;
        foreach (string step in path.Split('/'))
            at = step switch
            {
                "" or "." => at,
                ".." => at?.Parent,
                _ => at?.Find(step),
            };
        if (at == null) return null;
        if (type == typeof(SceneObject)) return at.Object;
        if (typeof(Transform).IsAssignableFrom(type)) return type.IsInstanceOfType(at) ? at : null;
        foreach (Component component in at.Object.Components)
            if (type.IsInstanceOfType(component)) return component;
        return null;
    }
}

internal sealed class ListPlan(Type type, Type itemType, IReadOnlyList<ValuePlan> items) : ValuePlan
{
    public override bool NeedsObjects { get; } = items.Any(static item => item.NeedsObjects);

    public override IEnumerable<ValuePlan> Parts => items;

    public override object Make(in Place place)
    {
        IList list = type.IsArray ? Array.CreateInstance(itemType, items.Count) : (IList)Activator.CreateInstance(type)!;
        for (int i = 0; i < items.Count; i++)
        {
            object? item = items[i].Make(place);
            if (type.IsArray) list[i] = item;
            else if (item != null) list.Add(item);
        }
        return list;
    }
}

/// <summary>A value that has members of its own, such as a physics material.</summary>
internal sealed class RecordPlan(Type type, MemberValues members) : ValuePlan
{
    public override bool NeedsObjects => members.Any(static member => member.Value.NeedsObjects);

    public override IEnumerable<ValuePlan> Parts => members.Select(static member => member.Value);

    public override object Make(in Place place)
    {
        object made = Activator.CreateInstance(type)!;
        foreach ((ComponentMembers.Member member, ValuePlan value) in members) member.Set(made, value.Make(place));
        return made;
    }
}

/// <summary>The members of one component or value that a template sets, each once.</summary>
internal sealed class MemberValues : List<(ComponentMembers.Member Member, ValuePlan Value)>
{
    public MemberValues() { }

    public MemberValues(MemberValues others) : base(others) { }

    public bool Has(string name) => Exists(one => one.Member.Name == name);

    public void Set(ComponentMembers.Member member, ValuePlan value)
    {
        int at = FindIndex(one => one.Member == member);
        if (at < 0) Add((member, value));
        else this[at] = (member, value);
    }
}

/// <summary>An asset that a template names, for whoever wants to know that it is there.</summary>
/// <param name="Type">Its class; for the key of a text <see cref="TextKeyAttribute"/>.</param>
public sealed record AssetReference(Type Type, string Name, string File, int Line);

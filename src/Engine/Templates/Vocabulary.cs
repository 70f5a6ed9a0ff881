using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using Engine.UI;

namespace Engine.Templates;

/// <summary>
/// The words that templates are written in: component classes, elements for common objects, and colours by name. A game
/// fills one with its own before it starts.
/// </summary>
public sealed class Vocabulary
{
    /// <summary>Components that need a picture on their object: a form for a mask, something that the pointer can hit.</summary>
    private static readonly Type[] Pictured = [typeof(Selectable), typeof(ScrollArea), typeof(Mask)];

    /// <summary>The size of an element is that of its rectangle; letters have another word.</summary>
    private const string FontSize = "fontSize";

    private readonly Dictionary<string, Type> classes = [];
    private readonly HashSet<string> ambiguous = [];
    private readonly Dictionary<string, ElementKind> elements = new(StringComparer.OrdinalIgnoreCase)
    {
        ["object"] = new(false, []),
        ["rect"] = new(true, []),
    };

    /// <param name="assemblies">Whose components templates may name; the engine's are always there.</param>
    public Vocabulary(params IEnumerable<Assembly> assemblies)
    {
        foreach (Assembly assembly in assemblies.Prepend(typeof(Component).Assembly).Distinct())
            foreach (Type type in assembly.GetTypes())
                if (type is { IsVisible: true, IsAbstract: false, IsGenericTypeDefinition: false } && type.IsSubclassOf(typeof(Component))
                    && type.GetConstructor([]) != null) Add(type);
    }

    /// <summary>Colours that templates call by name.</summary>
    public Dictionary<string, Color> Colors { get; } = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = Color.White, ["black"] = Color.Black, ["clear"] = Color.Clear,
    };

    /// <summary>The component, an <see cref="IOutletTable"/>, that collects the outlets of a template.</summary>
    public Type? OutletTable { get; set; }

    internal bool TryFindClass(string name, [NotNullWhen(true)] out Type? type, out string mistake)
    {
        if (!classes.TryGetValue(name, out type)) mistake = $"there is no component class {name}{Nearest(name, classes.Keys)}";
        else if (ambiguous.Contains(name) && type.FullName != name) mistake = $"there are several classes {name}; write its namespace too";
        else mistake = "";
        return mistake == "";
    }

    internal bool TryFindElement(string name, [NotNullWhen(true)] out ElementKind? kind, out string mistake)
    {
        bool isKnown = elements.TryGetValue(name, out kind);
        mistake = isKnown ? "" : $"there is no element {name}{Nearest(name, elements.Keys)}";
        return isKnown;
    }

    internal static ComponentMembers.Member? FindMember(Type component, string name) =>
        ComponentMembers.Of(component).Find(name == FontSize && typeof(Label).IsAssignableFrom(component) ? nameof(Label.Size) : name);

    /// <summary>"; did you mean …?" when one of the known words is close.</summary>
    internal static string Nearest(string wrong, IEnumerable<string> known)
    {
        string? best = null;
        int least = Math.Max(2, wrong.Length / 3) + 1;
        foreach (string word in known)
        {
            int distance = Distance(wrong.ToLowerInvariant(), word.ToLowerInvariant());
            if (distance < least) (best, least) = (word, distance);
        }
        return best == null ? "" : $"; did you mean {best}?";
    }

    /// <summary>The members of a class as they are written in a template.</summary>
    internal static IEnumerable<string> WordsOf(Type type) => ComponentMembers.Of(type).All.Select(static member => ToWord(member.Name));

    private static string ToWord(string name) => char.ToLowerInvariant(name[0]) + name[1..];

    /// <summary>Everything of the user interface lives in a rectangle.</summary>
    internal static bool NeedsLayout(Type component)
    {
        for (Type? at = component; at != typeof(Component) && at != null; at = at.BaseType)
            if (at.Namespace == typeof(Graphic).Namespace) return true;
        return false;
    }

    private void Add(Type type)
    {
        classes[type.FullName!] = type;
        if (!classes.TryAdd(type.Name, type) && type.Namespace != null) ambiguous.Add(type.Name);
        Type[] components = Pictured.Any(type.IsSubclassOf) || Pictured.Contains(type) ? [typeof(Image), type] : [type];
        elements.TryAdd(ToWord(type.Name), new(NeedsLayout(type), components));
    }

    private static int Distance(string a, string b)
    {
        int[] row = [.. Enumerable.Range(0, b.Length + 1)];
        for (int i = 1; i <= a.Length; i++)
        {
            int diagonal = row[0];
            row[0] = i;
            for (int j = 1; j <= b.Length; j++)
                (diagonal, row[j]) = (row[j], Math.Min(Math.Min(row[j], row[j - 1]) + 1, diagonal + (a[i - 1] == b[j - 1] ? 0 : 1)));
        }
        return row[^1];
    }
}

/// <summary>What an element builds.</summary>
internal sealed record ElementKind(bool IsLayout, Type[] Components);

/// <summary>Marks a text that is the key of a text in the player's language, so that the packer can tell a wrong one.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class TextKeyAttribute : Attribute;

public enum LayerList { Layers, LayerMask, SortingLayers }

/// <summary>Marks a number that stands for a layer, or for several: templates write their names.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class LayerNumberAttribute(LayerList list) : Attribute
{
    public LayerList List { get; } = list;
}

/// <summary>Collects the objects of a template that code looks up by name.</summary>
public interface IOutletTable
{
    void Add(string name, SceneObject target);
}

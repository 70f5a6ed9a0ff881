using System.Globalization;

namespace GameFramework;

/// <summary>
/// One node of parsed JSON: a scalar with its value, or an object or array with its members. An object's members go by
/// their names, an array's by their numbers.
/// </summary>
public sealed class JsonData
{
    private readonly Dictionary<object, JsonData?> members = [];
    private readonly List<string> keyNames = [];
    private object? value;

    /// <summary>One of <see cref="DataType"/>; empty for a node that was given nothing.</summary>
    public string Type { get; private set; } = "";

    /// <summary>How many items an array has.</summary>
    public int Count { get; private set; }

    /// <summary>A member, or null. Setting one this way leaves <see cref="GetKeys"/> as it is.</summary>
    public JsonData? this[object key]
    {
        get => Get(key);
        set => members[key] = value;
    }

    public JsonData? Get(object key) => members.GetValueOrDefault(key);

    public Dictionary<object, JsonData?> GetObjDict() => members;

    /// <summary>The names of an object's members in the order in which they came; null for anything else.</summary>
    public List<string>? GetKeys() => Type == DataType.OBJECT ? keyNames : null;

    /// <summary>An array's items; null for anything else.</summary>
    public List<JsonData>? GetList()
    {
        if (Type != DataType.ARRAY) return null;
        var items = new List<JsonData>();
        if (value is Array native)
            foreach (object item in native) items.Add(Leaf(item));
        else
            for (int i = 0; i < Count; i++)
                if (Get(i) is { } item) items.Add(item);
        return items;
    }

    public void SetType(string type) => Type = type;

    /// <param name="node">Null for a member that is there without a value.</param>
    public void SetValue(object key, JsonData? node)
    {
        members[key] = node;
        string name = JsonTools.TextOf(key);
        if (!keyNames.Contains(name)) keyNames.Add(name);
    }

    /// <summary>Makes the node an array of these.</summary>
    public void SetValue(IReadOnlyList<JsonData>? items)
    {
        Type = DataType.ARRAY;
        Count = items?.Count ?? 0;
        for (int i = 0; i < Count; i++) this[i] = items![i];
    }

    public void SetValue(object value)
    {
        this.value = value;
        Type = JsonTools.GetDataType(value.GetType());
    }

    public object? ToValue() => Type switch
    {
        DataType.ARRAY => GetList(),
        DataType.BOOL => ToBool(),
        DataType.NUMBER => ToFloat(),
        _ => ToString(),
    };

    public override string ToString() => JsonTools.TextOf(value);

    public int ToInt() => value == null ? 0 : int.Parse(ToString(), CultureInfo.InvariantCulture);

    public float ToFloat() => value == null ? 0 : float.Parse(ToString(), CultureInfo.InvariantCulture);

    public bool ToBool() => ToString().Equals("true", StringComparison.OrdinalIgnoreCase);

    internal static JsonData Leaf(object value)
    {
        var node = new JsonData();
        node.SetValue(value);
        return node;
    }
}

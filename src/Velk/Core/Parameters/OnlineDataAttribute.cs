namespace PvnModuleABOnline;

/// <summary>Lets an <see cref="OnlineDataConfig"/> fill a field from an online parameter.</summary>
/// <param name="key">The parameter's name.</param>
/// <param name="index">Which part of the value the field takes; they have "_" between them.</param>
/// <param name="defaultValue">For when nobody knows better.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class OnlineDataAttribute(string key, int index, object? defaultValue) : Attribute
{
    public OnlineDataAttribute(string key, object? defaultValue) : this(key, 0, defaultValue) { }

    public string Key { get; } = key ?? "";

    public int Index { get; } = index;

    public object? DefaultValue { get; } = defaultValue;
}

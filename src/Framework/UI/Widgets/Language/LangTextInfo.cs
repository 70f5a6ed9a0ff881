using Engine.Templates;

namespace GameFramework;

/// <summary>What the <see cref="LangText"/> on the same object shows.</summary>
public sealed class LangTextInfo : Component
{
    [TextKey]
    public string key { get; set; } = "";

    /// <summary>Whether the text stays as code has set it, whatever the language.</summary>
    public bool isLockText { get; set; }

    /// <summary>Whether the font stays as the template has it.</summary>
    public bool isLockFont { get; set; }

    /// <summary>Values in the places of {0}, {1}, … of the text; null when it has none.</summary>
    public object?[]? args { get; set; }
}

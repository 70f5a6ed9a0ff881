namespace GameFramework;

/// <summary>Marks a save-data model that a game creates when it starts.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ModelRegister(string gameName, bool autoSyn = true) : Attribute
{
    /// <summary>The game it belongs to.</summary>
    public string GameName { get; } = gameName;

    /// <summary>Whether it is kept for each account and goes to the server.</summary>
    public bool AutoSyn { get; } = autoSyn;
}

namespace Engine.Effects;

/// <summary>What an effect draws and when.</summary>
public sealed class Recipe : Thing
{
    /// <summary>The number by which the game asks for it; 0 when it has none.</summary>
    public int Id { get; init; }

    /// <summary>The folder of its template, such as "UI"; empty when it has none.</summary>
    public string Folder { get; init; } = "";

    /// <summary>Game seconds until it is over; 0 for one that loops.</summary>
    public float Duration { get; init; }
}

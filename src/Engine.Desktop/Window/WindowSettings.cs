using Engine.Desktop.Drawing;
using Engine.Rendering;

namespace Engine.Desktop;

public sealed record WindowSettings
{
    /// <summary>The name of the game, which also stands in messages to the player.</summary>
    public required string Title { get; init; }

    public Texture? Icon { get; init; }

    public Backdrop Backdrop { get; init; } = new();
}

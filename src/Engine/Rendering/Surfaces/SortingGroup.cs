namespace Engine.Rendering;

/// <summary>
/// Draws all renderers below its object as one: nothing else comes between them, and their own layers and orders count
/// only among themselves.
/// </summary>
public sealed class SortingGroup : Renderer
{
    internal List<Renderer> Members { get; } = [];

    public override void Draw(Camera camera, View view) => Game.Painter.Paint(Members, camera, view);
}

namespace Engine.UI;

/// <summary>All canvases and graphics of a game: brings layout and meshes up to date before each drawing.</summary>
internal sealed class CanvasList
{
    public void Update() { }
}

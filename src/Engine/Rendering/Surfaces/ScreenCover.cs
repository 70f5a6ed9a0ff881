namespace Engine.Rendering;

/// <summary>
/// Stands below something that hides the whole screen: what lies below it, of this and of earlier cameras, is not drawn at
/// all. It is never seen itself.
/// </summary>
public sealed class ScreenCover : Renderer
{
    public override void Draw(Camera camera, View view) => Game.Painter.Forget(view);
}

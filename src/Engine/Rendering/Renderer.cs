using Engine.Templates;

namespace Engine.Rendering;

/// <summary>
/// Something that cameras see: a model, a sprite, a line, particles, or a canvas with all its widgets. Higher sorting layers
/// lie above lower ones, within a layer higher orders; where both are the same the farther thing is drawn first.
/// </summary>
public abstract class Renderer : Behaviour
{
    /// <summary>The number of its sorting layer: see <see cref="GameHost.SortingLayers"/>.</summary>
    [LayerNumber(LayerList.SortingLayers)]
    public virtual int SortingLayer { get; set; }

    public virtual int SortingOrder { get; set; }

    /// <summary>When it joined, among all renderers of the game.</summary>
    internal int Age { get; set; }

    /// <summary>Adds what is to be drawn, in its order. Called once a frame for each camera that sees the object's layer.</summary>
    public abstract void Draw(Camera camera, View view);

    internal virtual bool IsSeenBy(Camera camera) => (camera.Layers >> Object.Layer & 1) != 0;

    private protected override void Activated()
    {
        base.Activated();
        Game.Painter.Add(this);
    }

    private protected override void Deactivated()
    {
        Game.Painter.Remove(this);
        base.Deactivated();
    }
}

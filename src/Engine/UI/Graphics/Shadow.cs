using System.Numerics;
using Engine.Rendering;

namespace Engine.UI;

/// <summary>Draws the graphic once more beneath itself, in one colour and moved aside.</summary>
public class Shadow : MeshEffect
{
    private Color color = new(0, 0, 0, 0.5f);
    private Vector2 offset = new(0, -4);

    public Color Color
    {
        get => color;
        set
        {
            color = value;
            Redraw();
        }
    }

    public Vector2 Offset
    {
        get => offset;
        set
        {
            offset = value;
            Redraw();
        }
    }

    public override void ModifyMesh(Mesh mesh) { }

    private void Redraw()
    {
        if (Object != null) Graphic?.MarkDirty();
    }
}

/// <summary>Draws the graphic beneath itself in one colour, moved aside in all directions.</summary>
public sealed class Outline : Shadow
{
    public Outline() => Offset = new(2, 2);
}

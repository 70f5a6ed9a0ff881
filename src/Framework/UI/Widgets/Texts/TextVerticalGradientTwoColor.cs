using Engine.Rendering;
using Engine.UI;

namespace GameFramework;

/// <summary>Colours a whole text, or any other graphic, from its lower edge to its upper one.</summary>
public sealed class TextVerticalGradientTwoColor : MeshEffect
{
    public Color topColor = Color.White;
    public Color bottomColor = Color.Black;

    /// <summary>Where the colour is half one, half the other, as a share of the height. At 0 or 1 everything has one colour.</summary>
    public float center = 0.5f;

    public override void ModifyMesh(Mesh mesh)
    {
        float bottom = float.MaxValue, top = float.MinValue;
        foreach (ref Vertex corner in mesh.Vertices) (bottom, top) = (MathF.Min(bottom, corner.Position.Y), MathF.Max(top, corner.Position.Y));
        foreach (ref Vertex corner in mesh.Vertices)
            corner.Color = ColorAt(top > bottom ? (corner.Position.Y - bottom) / (top - bottom) : 0).Packed;
    }

    private Color ColorAt(float height)
    {
        if (center is 0 or 1) return center == 0 ? bottomColor : topColor;
        float share = height < center ? height / center / 2 : (1 + (height - center) / (1 - center)) / 2;
        return Color.Lerp(bottomColor, topColor, Math.Clamp(share, 0, 1));
    }
}

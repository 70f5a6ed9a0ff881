using Engine.Rendering;
using Engine.UI;
using GameFramework;

namespace GMModule;

/// <summary>The framework's own: it can also bend a text along a curve or round a circle.</summary>
/// <inheritdoc/>
public sealed class MyOutline : OutlineEffect, IResized
{
    private const int CornersOfLetter = 6;

    public MyOutline() : base(Shaders.ToolOutline) { }

    /// <summary>Which way the text's gradient runs.</summary>
    public GradientType GraType { get; set => Set(ref field, value); } = GradientType.Vertical;

    /// <summary>Whether the text is raised by <see cref="curve"/>.</summary>
    public bool UseCurve { get; set => Set(ref field, value); }

    /// <summary>Points of the curve, from the text's left edge to its right one; x is stretched to the text's width.</summary>
    public List<Vector2> curve { get; set => Set(ref field, value); } = [new(0, 0), new(1, 200)];

    public float curveMultiplier { get; set => Set(ref field, value); } = 0.01f;

    /// <summary>Whether the text stands on a circle, its middle on top. A curve goes before.</summary>
    public bool UseArc { get; set => Set(ref field, value); }

    public int radius { get; set => Set(ref field, value); } = 500;

    /// <summary>How far the letters stand apart on the circle, as a factor.</summary>
    public float space { get; set => Set(ref field, value); } = 1;

    private protected override bool IsGradientLevel => GraType == GradientType.Horizontal;

    /// <summary>Sets the outline, and a gradient from the text's start to its end.</summary>
    public void SetColor(Color outline, Color start, Color end)
    {
        TextGradient = new() { colorKeys = [new(start, 0), new(end, 1)], alphaKeys = TextGradient.alphaKeys };
        OutlineColor = outline;
    }

    void IResized.OnResized() => Graphic?.MarkDirty();

    private protected override void Bend(Span<Vertex> corners)
    {
        if (UseCurve)
            foreach (ref Vertex corner in corners)
                corner.Position.Y += HeightAt((corner.Position.X - Layout.Rect.X) / Layout.Rect.Width) * curveMultiplier;
        else if (UseArc)
            for (int i = 0; i + CornersOfLetter <= corners.Length; i += CornersOfLetter) PutOnArc(corners.Slice(i, CornersOfLetter));
    }

    private protected override void CastShadow(Mesh original, TriangleList outlined, TriangleList into)
    {
        into.Take(outlined);
        uint color = (ShadowGradient.colorKeys[0].Color with { A = ShadowGradient.alphaKeys[0].Alpha }).Packed;
        foreach (ref Vertex corner in into.Corners)
        {
            MoveAside(ref corner);
            corner.Color = color;
        }
    }

    private float HeightAt(float share)
    {
        float x = share * curve[^1].X;
        int next = 1;
        while (next < curve.Count - 1 && curve[next].X < x) next++;
        Vector2 from = curve[next - 1], to = curve[next];
        return from.Y + (to.Y - from.Y) * Math.Clamp((x - from.X) / (to.X - from.X), 0, 1);
    }

    /// <summary>Moves a letter to the circle, as far from its top as it was from the middle, and turns it along.</summary>
    private void PutOnArc(Span<Vertex> letter)
    {
        Vector3 middle = (letter[0].Position + letter[2].Position) / 2;
        float turn = -middle.X * space / radius;
        Vector3 place = new(radius * -MathF.Sin(turn), middle.Y + radius * (MathF.Cos(turn) - 1), middle.Z);
        Matrix4x4 way = Matrix4x4.CreateTranslation(-middle) * Matrix4x4.CreateRotationZ(turn) * Matrix4x4.CreateTranslation(place);
        foreach (ref Vertex corner in letter) corner.Position = Vector3.Transform(corner.Position, way);
    }
}

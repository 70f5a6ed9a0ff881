using Engine.Rendering;
using GameFramework;

/// <summary>The game's own: its shadow has a width and a gradient too.</summary>
/// <inheritdoc/>
public sealed class MyOutline : OutlineEffect
{
    public MyOutline() : base(Shaders.Outline) { }

    /// <summary>Whether the shadow is as opaque as its colour says, even where the text is transparent.</summary>
    public bool BShadowAlphaStand { get; set => Set(ref field, value); }

    /// <summary>Whether the whole gradient colours the shadow.</summary>
    public bool BUseShadowGradient { get; set => Set(ref field, value); }

    private protected override void CastShadow(Mesh original, TriangleList outlined, TriangleList into)
    {
        into.Take(original);
        Expand(into.Corners, ShadowOutlineWidth);
        Color color = ShadowGradient.colorKeys[0].Color;
        foreach (ref Vertex corner in into.Corners)
        {
            MoveAside(ref corner);
            corner.Color = (BShadowAlphaStand ? color : color with { A = color.A * Color.Unpack(corner.Color).A }).Packed;
        }
        if (BUseShadowGradient) Recolor(into.Corners, ShadowGradient);
    }
}

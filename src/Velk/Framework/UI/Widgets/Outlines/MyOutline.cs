using Engine.Rendering;
using GameFramework;

/// <summary>The game's own: its shadow has a width and a gradient too.</summary>
/// <inheritdoc/>
public sealed class MyOutline : OutlineEffect
{
    private bool bShadowAlphaStand, bUseShadowGradient;

    public MyOutline() : base(Shaders.Outline) { }

    /// <summary>Whether the shadow is as opaque as its colour says, even where the text is transparent.</summary>
    public bool BShadowAlphaStand
    {
        get => bShadowAlphaStand;
        set => Set(ref bShadowAlphaStand, value);
    }

    /// <summary>Whether the whole gradient colours the shadow.</summary>
    public bool BUseShadowGradient
    {
        get => bUseShadowGradient;
        set => Set(ref bUseShadowGradient, value);
    }

    private protected override void CastShadow(Mesh original, TriangleList outlined, TriangleList into)
    {
        into.Take(original);
        Expand(into.Corners, ShadowOutlineWidth);
        Color color = ShadowGradient.colorKeys[0].Color;
        foreach (ref Vertex corner in into.Corners)
        {
            MoveAside(ref corner);
            corner.Color = (bShadowAlphaStand ? color : color with { A = color.A * Color.Unpack(corner.Color).A }).Packed;
        }
        if (bUseShadowGradient) Recolor(into.Corners, ShadowGradient);
    }
}

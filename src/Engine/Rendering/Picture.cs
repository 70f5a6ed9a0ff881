using System.Numerics;

namespace Engine.Rendering;

/// <summary>What a stencil does for one drawn thing. Masks nest: each lies one level deeper than the one around it.</summary>
public enum StencilUse
{
    /// <summary>Drawn where all masks around it are.</summary>
    Inside,
    /// <summary>A mask: drawn, if visible, and everything at the next level stays within it.</summary>
    Open,
    /// <summary>Ends a mask: its area falls back to the level around it. Never visible.</summary>
    Close,
    /// <summary>Drawn only where the innermost mask is not.</summary>
    Outside,
}

/// <summary>One thing to draw, as a camera sees it.</summary>
public struct DrawCall
{
    public Mesh Mesh;
    public Matrix4x4 World;
    public Material Material;
    public Texture? Texture;

    /// <summary>Multiplied into the vertices' alpha.</summary>
    public float Alpha;

    /// <summary>The part of the screen, in its units, in which it is drawn; null for all of it.</summary>
    public Rect? Clip;

    public StencilUse Stencil;

    /// <summary>How many masks lie around it.</summary>
    public int StencilLevel;

    /// <summary>For a mask: whether it is only a form.</summary>
    public bool IsInvisible;
}

/// <summary>Everything that one camera sees, in the order in which it is drawn.</summary>
public sealed class View
{
    public Matrix4x4 ToClip { get; internal set; }

    /// <summary>Filled before the first thing is drawn; null leaves what other cameras drew.</summary>
    public Color? Background { get; internal set; }

    /// <summary>Where the camera stands and looks, for lighting.</summary>
    public Vector3 Eye { get; internal set; }

    public List<DrawCall> Calls { get; } = [];
}

/// <summary>A frame as it is to be drawn: views from the first to the last. Its lists are reused from frame to frame.</summary>
public sealed class Picture
{
    public List<View> Views { get; } = [];
}

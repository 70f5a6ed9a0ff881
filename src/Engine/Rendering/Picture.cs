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

    /// <summary>Multiplied into the vertices' colours, alpha included; null leaves them as they are.</summary>
    public Color? Tint;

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

    /// <summary>The lights that are on, for materials that are lit.</summary>
    public List<LightSource> Lights { get; } = [];

    public List<DrawCall> Calls { get; } = [];
}

/// <summary>A light as materials see it.</summary>
/// <param name="Color">Brighter than white where a part is above 1.</param>
/// <param name="Range">How far it reaches, in units of the world; at that distance nothing is left of it.</param>
public readonly record struct LightSource(Vector3 Position, Color Color, float Range);

/// <summary>A frame as it is to be drawn: views from the first to the last. Its lists are reused from frame to frame.</summary>
public sealed class Picture
{
    public List<View> Views { get; } = [];

    /// <summary>The game's real seconds, for surfaces that move by themselves.</summary>
    public float Time { get; internal set; }
}

using Engine.Rendering;

namespace Engine.Desktop.Drawing;

/// <summary>How a surface and what is already there become one. Whether colours add up is a matter of each vertex.</summary>
internal enum Mixing { Over, Multiply, Opaque }

internal enum MaskStep { Draw, Mark, Unmark }

/// <summary>What has to be the same for things to be drawn at once.</summary>
internal readonly record struct DrawState
{
    public string Shader { get; init; }

    /// <summary>Null where the material has no values of its own.</summary>
    public Material? Material { get; init; }

    public Texture? Texture { get; init; }
    public Mixing Mixing { get; init; }
    public MaskStep Step { get; init; }

    /// <summary>How many masks must cover a pixel; -1 when it does not matter.</summary>
    public int MaskLevel { get; init; }

    /// <summary>The only pixels that may change.</summary>
    public PixelRect Clip { get; init; }
}

/// <summary>One order to the graphics card: triangles of the plan's stream, a whole mesh, or a plain filling.</summary>
internal struct PlannedDraw
{
    public DrawState State;
    public int FirstIndex, IndexCount;
    public PlannedMesh? Mesh;
    public Color? Fill;

    /// <summary>Whether the depths of earlier models count no more.</summary>
    public bool StartsDepth;
}

/// <summary>A mesh that has a buffer of its own.</summary>
internal sealed record PlannedMesh(Mesh Mesh, System.Numerics.Matrix4x4 ToClip, Color Tint, bool IsAdditive);

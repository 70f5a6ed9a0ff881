using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine.Rendering;

namespace Engine.Desktop.Drawing;

/// <summary>A corner as the graphics card gets it.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct PlannedVertex
{
    public Vertex Vertex;

    /// <summary>Which of the draw's textures it reads.</summary>
    public byte Slot;

    /// <summary>Whether its colour is added to what is there.</summary>
    public bool IsAdditive;

    private short padding;
}

[InlineArray(ShaderProgram.TextureSlots)]
internal struct TextureSlots
{
    private Texture? first;
}

/// <summary>How pixels and what is already there become one. Adding up is a matter of each vertex.</summary>
internal enum Mixing { Over, Multiply, Opaque }

internal enum MaskStep { Draw, Mark, Unmark }

/// <summary>What has to be the same for things to be drawn together.</summary>
internal record struct DrawState
{
    public string Shader;

    /// <summary>Null where the material has no values of its own.</summary>
    public Material? Material;

    public Mixing Mixing;
    public MaskStep Step;

    /// <summary>How many masks must cover a pixel; -1 when it does not matter.</summary>
    public int MaskLevel;

    public PixelRect Clip;
    public Matrix4x4 ToClip;
}

/// <summary>Triangles that are drawn at once: a part of the plan's own, or a whole mesh with a buffer of its own.</summary>
internal struct PlannedDraw
{
    public DrawState State;
    public TextureSlots Textures;
    public int TextureCount;
    public int FirstIndex, IndexCount;

    /// <summary>For a whole mesh.</summary>
    public Mesh? Mesh;

    public Color Tint;
    public bool IsAdditive;

    /// <summary>Fills the state's clip rectangle instead of drawing.</summary>
    public Color? Fill;

    /// <summary>Whether depths of earlier models count no more.</summary>
    public bool StartsDepth;
}

/// <summary>
/// Puts a frame into as few draws as possible, without a graphics card. Small meshes are brought to the world and joined into one
/// stream of vertices; what follows each other with the same state becomes one draw.
/// </summary>
internal sealed class DrawPlan
{
    /// <summary>Meshes with more vertices than this keep a buffer of their own.</summary>
    public const int LargestStreamed = 1500;

    /// <summary>A ball's edge is drawn smoothly, so it takes some room outside; its shadow falls beside it.</summary>
    private const float BallReach = 1.15f, ShadowReach = 2;

    private readonly List<PlannedDraw> draws = [];
    private PlannedVertex[] vertices = new PlannedVertex[4096];
    private int[] indices = new int[8192];
    private int vertexCount, indexCount;
    private PixelRect whole;
    private Vector2 screenSize;

    public ReadOnlySpan<PlannedDraw> Draws => CollectionsMarshal.AsSpan(draws);
    public ReadOnlySpan<PlannedVertex> Vertices => vertices.AsSpan(0, vertexCount);
    public ReadOnlySpan<int> Indices => indices.AsSpan(0, indexCount);

    /// <summary>Starts an empty frame.</summary>
    /// <param name="size">Of the target, in pixels.</param>
    /// <param name="screen">The same in units of the screen.</param>
    public void Begin(Vector2 size, Vector2 screen)
    {
        draws.Clear();
        (vertexCount, indexCount, whole, screenSize) = (0, 0, new(0, 0, (int)size.X, (int)size.Y), screen);
    }

    public void Fill(Color color) => draws.Add(new() { Fill = color, State = new() { Clip = whole } });

    public void Add(View view)
    {
        if (view.Background is { } background) Fill(background);
        foreach (ref DrawCall call in CollectionsMarshal.AsSpan(view.Calls)) Add(call, view.ToClip);
    }

    public void Add(in DrawCall call, in Matrix4x4 toClip)
    {
        if (call.Mesh.Triangles.Length == 0) return;
        if (call.Stencil == StencilUse.Close)
        {
            Add(call, toClip, MaskStep.Unmark, call.StencilLevel);
            return;
        }
        int around = call.StencilLevel - (call.Stencil == StencilUse.Outside ? 1 : 0);
        bool isShown = call.Alpha > 0 && !(call.Stencil == StencilUse.Open && call.IsInvisible);
        if (isShown) Add(call, toClip, MaskStep.Draw, call.StencilLevel == 0 ? -1 : around);
        if (call.Stencil == StencilUse.Open) Add(call, toClip, MaskStep.Mark, call.StencilLevel);
    }

    private void Add(in DrawCall call, in Matrix4x4 toClip, MaskStep step, int level)
    {
        Material material = call.Material;
        var state = new DrawState
        {
            Shader = step == MaskStep.Draw ? material.Shader : "_Mask",
            Material = step == MaskStep.Draw && material.Values.Count > 0 ? material : null,
            Mixing = step != MaskStep.Draw ? Mixing.Over : material.Blend switch { Blend.Multiply => Mixing.Multiply, Blend.Opaque => Mixing.Opaque, _ => Mixing.Over },
            Step = step,
            MaskLevel = level,
            Clip = Clip(call, toClip),
            ToClip = toClip,
        };
        if (state.Clip.Width == 0 || state.Clip.Height == 0) return;

        Texture? texture = material.Texture ?? call.Texture;
        bool isAdditive = step == MaskStep.Draw && material.Blend == Blend.Additive;
        float reach = state.Shader switch { Shaders.Ball => BallReach, Shaders.BallShadow => ShadowReach, _ => 0 };
        if (call.Mesh.VertexCount > LargestStreamed && reach == 0)
        {
            ref PlannedDraw own = ref Start(state with { ToClip = call.World * toClip });
            (own.Mesh, own.Tint, own.IsAdditive, own.Textures[0], own.TextureCount) = (call.Mesh, Tint(call), isAdditive, texture, 1);
            return;
        }

        ref PlannedDraw draw = ref Continue(state, texture, out int slot);
        int first = vertexCount;
        if (reach > 0) AddFacing(call, toClip, reach);
        else AddMesh(call);
        for (int i = first; i < vertexCount; i++) (vertices[i].Slot, vertices[i].IsAdditive) = ((byte)slot, isAdditive);
        draw.IndexCount = indexCount - draw.FirstIndex;
    }

    private void AddMesh(in DrawCall call)
    {
        Span<Vertex> corners = call.Mesh.Vertices;
        Span<int> triangles = call.Mesh.Triangles;
        Reserve(corners.Length, triangles.Length);
        int first = vertexCount;
        Color tint = Tint(call);
        bool isTinted = tint != Color.White;
        (uint from, uint to) last = default;
        foreach (ref Vertex corner in corners)
        {
            ref Vertex target = ref vertices[vertexCount++].Vertex;
            target = corner;
            target.Position = Vector3.Transform(corner.Position, call.World);
            if (!isTinted) continue;
            if (corner.Color != last.from) last = (corner.Color, (Color.Unpack(corner.Color) * tint).Packed);
            target.Color = last.to;
        }
        foreach (int corner in triangles) indices[indexCount++] = first + corner;
    }

    /// <summary>
    /// A square that faces the camera, in place of the mesh: a ball is round at any size. Its corners know how the ball is turned.
    /// </summary>
    /// <param name="reach">From its middle to its edges, in radii of the ball.</param>
    private void AddFacing(in DrawCall call, in Matrix4x4 toClip, float reach)
    {
        var right = Vector3.Normalize(new(toClip.M11, toClip.M21, toClip.M31));
        var up = Vector3.Normalize(new(toClip.M12, toClip.M22, toClip.M32));
        Vector3 forward = Vector3.Cross(right, up);
        var view = Quaternion.CreateFromRotationMatrix(new(
            right.X, right.Y, right.Z, 0,
            up.X, up.Y, up.Z, 0,
            forward.X, forward.Y, forward.Z, 0,
            0, 0, 0, 1));
        Matrix4x4.Decompose(call.World, out Vector3 scale, out Quaternion rotation, out Vector3 middle);
        Quaternion turn = Quaternion.Conjugate(rotation) * view;

        Reserve(4, 6);
        uint color = Tint(call).Packed;
        for (int i = 0; i < 4; i++)
        {
            Vector2 corner = new Vector2(i is 0 or 3 ? -1 : 1, i < 2 ? 1 : -1) * reach;
            vertices[vertexCount + i].Vertex = new(middle + (right * corner.X + up * corner.Y) * scale.X / 2, corner, color) { Tangent = new(turn.X, turn.Y, turn.Z, turn.W) };
        }
        foreach (int corner in (ReadOnlySpan<int>)[0, 1, 2, 2, 3, 0]) indices[indexCount++] = vertexCount + corner;
        vertexCount += 4;
    }

    /// <summary>The draw that is being filled, if it suits; else a new one.</summary>
    private ref PlannedDraw Continue(in DrawState state, Texture? texture, out int slot)
    {
        if (draws.Count > 0)
        {
            ref PlannedDraw last = ref CollectionsMarshal.AsSpan(draws)[^1];
            if (last.Mesh == null && last.Fill == null && last.State == state)
            {
                for (slot = 0; slot < last.TextureCount; slot++)
                    if (last.Textures[slot] == texture) return ref last;
                if (slot < ShaderProgram.TextureSlots)
                {
                    last.Textures[last.TextureCount++] = texture;
                    return ref last;
                }
            }
        }
        slot = 0;
        ref PlannedDraw next = ref Start(state);
        (next.Textures[0], next.TextureCount) = (texture, 1);
        return ref next;
    }

    private ref PlannedDraw Start(in DrawState state)
    {
        bool startsDepth = state.Mixing == Mixing.Opaque && (draws.Count == 0 || draws[^1].State.Mixing != Mixing.Opaque);
        draws.Add(new() { State = state, FirstIndex = indexCount, Tint = Color.White, StartsDepth = startsDepth });
        return ref CollectionsMarshal.AsSpan(draws)[^1];
    }

    private PixelRect Clip(in DrawCall call, in Matrix4x4 toClip)
    {
        if (call.Clip is not { } clip) return Bounds(call.Material, toClip) is { } only ? ToPixels(only) : whole;
        if (Bounds(call.Material, toClip) is { } bounds) clip = clip.Intersect(bounds);
        return ToPixels(clip);
    }

    /// <summary>The part of the screen to which a material's bounds in the world keep a model.</summary>
    private Rect? Bounds(Material material, in Matrix4x4 toClip)
    {
        if (material.Values.Count == 0 || !material.Values.ContainsKey("_MinX")) return null;
        Vector2 a = ToScreen(new(material.Get("_MinX").X, material.Get("_MinY").X, 0), toClip);
        Vector2 b = ToScreen(new(material.Get("_MaxX").X, material.Get("_MaxY").X, 0), toClip);
        return Rect.Between(Vector2.Min(a, b), Vector2.Max(a, b));
    }

    private Vector2 ToScreen(Vector3 point, in Matrix4x4 toClip)
    {
        Vector4 clip = Vector4.Transform(new Vector4(point, 1), toClip);
        return (new Vector2(clip.X, clip.Y) / clip.W + Vector2.One) / 2 * screenSize;
    }

    private PixelRect ToPixels(Rect units)
    {
        Vector2 perUnit = new Vector2(whole.Width, whole.Height) / screenSize;
        Vector2 limit = new(whole.Width, whole.Height);
        Vector2 min = Vector2.Clamp(units.Min * perUnit, Vector2.Zero, limit), max = Vector2.Clamp(units.Max * perUnit, min, limit);
        int x = (int)MathF.Round(min.X), y = (int)MathF.Round(min.Y);
        return new(x, y, (int)MathF.Round(max.X) - x, (int)MathF.Round(max.Y) - y);
    }

    private static Color Tint(in DrawCall call)
    {
        Color tint = call.Tint ?? Color.White;
        return call.Alpha == 1 ? tint : tint.WithAlpha(tint.A * call.Alpha);
    }

    private void Reserve(int moreVertices, int moreIndices)
    {
        if (vertexCount + moreVertices > vertices.Length) Array.Resize(ref vertices, Math.Max(vertices.Length * 2, vertexCount + moreVertices));
        if (indexCount + moreIndices > indices.Length) Array.Resize(ref indices, Math.Max(indices.Length * 2, indexCount + moreIndices));
    }
}

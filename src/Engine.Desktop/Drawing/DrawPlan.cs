using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Rendering;

namespace Engine.Desktop.Drawing;

/// <summary>
/// Puts a frame into few draws, without a graphics card. Things with the same state are drawn at once; one may be drawn
/// earlier than its turn as long as nothing that it covers comes later. So a list of buttons takes two draws, one for all
/// their pictures and one for all their texts.
/// </summary>
internal sealed class DrawPlan
{
    /// <summary>Meshes with more vertices than this have a buffer of their own.</summary>
    public const int LargestStreamed = 1500;

    /// <summary>A ball's edge is drawn smoothly, so it takes some room outside; its shadow falls beside it.</summary>
    private const float BallReach = 1.15f, ShadowReach = 2;

    private static readonly Rect Everywhere = new(-1, -1, 2, 2);

    private readonly List<PlannedDraw> draws = [];
    private readonly List<(int Draw, int First, int Count)> pieces = [];
    private readonly VertexStream stream = new();
    private readonly CoverMap covered = new();
    private int[] indices = [];
    private PixelRect whole;
    private Vector2 screenSize;

    /// <summary>The first draw that may still take more.</summary>
    private int open;

    public ReadOnlySpan<PlannedDraw> Draws => CollectionsMarshal.AsSpan(draws);
    public ReadOnlySpan<StreamVertex> Vertices => stream.Vertices;
    public ReadOnlySpan<int> Indices => indices.AsSpan(0, stream.IndexCount);

    /// <summary>Starts an empty frame.</summary>
    /// <param name="width">Of the target, in pixels.</param>
    /// <param name="screen">The target's size in units of the screen.</param>
    public void Begin(int width, int height, Vector2 screen)
    {
        draws.Clear();
        pieces.Clear();
        stream.Clear();
        covered.Clear();
        (whole, screenSize, open) = (new(0, 0, width, height), screen, 0);
    }

    public void Fill(Color color) => Start(new() { Fill = color, State = new() { Clip = whole } });

    public void Add(View view)
    {
        if (view.Background is { } background) Fill(background);
        foreach (ref DrawCall call in CollectionsMarshal.AsSpan(view.Calls)) Add(call, view.ToClip, CollectionsMarshal.AsSpan(view.Lights));
    }

    public void Add(in DrawCall call, in Matrix4x4 toClip, ReadOnlySpan<LightSource> lights = default)
    {
        if (call.Mesh.Triangles.Length == 0) return;
        bool isVisible = call.Alpha > 0 && call.Stencil != StencilUse.Close && !(call.Stencil == StencilUse.Open && call.IsInvisible);
        if (isVisible) AddVisible(call, toClip, lights);
        if (call.Stencil is StencilUse.Open or StencilUse.Close) AddMask(call, toClip);
    }

    /// <summary>Brings the triangles of each draw together. Call it after the last thing was added.</summary>
    public void Finish()
    {
        if (indices.Length < stream.IndexCount) indices = new int[stream.IndexCount * 2];
        Span<PlannedDraw> all = CollectionsMarshal.AsSpan(draws);
        int next = 0;
        foreach (ref PlannedDraw draw in all)
        {
            draw.FirstIndex = next;
            next += draw.IndexCount;
            draw.IndexCount = 0;
        }
        foreach ((int number, int first, int count) in pieces)
        {
            ref PlannedDraw draw = ref all[number];
            stream.Indices.Slice(first, count).CopyTo(indices.AsSpan(draw.FirstIndex + draw.IndexCount));
            draw.IndexCount += count;
        }
    }

    private void AddVisible(in DrawCall call, in Matrix4x4 toClip, ReadOnlySpan<LightSource> lights)
    {
        Material material = call.Material;
        var state = new DrawState
        {
            Shader = material.Shader,
            Material = material.Values.Count > 0 ? material : null,
            Texture = material.Texture ?? call.Texture,
            Mixing = material.Blend switch { Blend.Multiply => Mixing.Multiply, Blend.Opaque => Mixing.Opaque, _ => Mixing.Over },
            MaskLevel = call.StencilLevel == 0 ? -1 : call.Stencil == StencilUse.Outside ? call.StencilLevel - 1 : call.StencilLevel,
            Clip = Clip(call, toClip),
        };
        if (state.Clip is { Width: 0 } or { Height: 0 }) return;
        Color tint = call.Tint ?? Color.White;
        if (call.Alpha < 1) tint = tint.WithAlpha(tint.A * call.Alpha);
        bool isAdditive = material.Blend == Blend.Additive;
        float reach = state.Shader switch { Shaders.Ball => BallReach, Shaders.BallShadow => ShadowReach, _ => 0 };

        int first = stream.IndexCount;
        if (reach > 0) Place(state, first, stream.AddFacing(call.World, toClip, tint, reach, lights));
        else if (call.Mesh.VertexCount <= LargestStreamed) Place(state, first, stream.Add(call.Mesh, call.World * toClip, tint, isAdditive ? 0 : 1));
        else Start(new() { State = state, Mesh = new(call.Mesh, call.World * toClip, tint, isAdditive) });
    }

    /// <summary>A mask cuts the frame in two: what comes before it, and what comes after.</summary>
    private void AddMask(in DrawCall call, in Matrix4x4 toClip)
    {
        int first = stream.IndexCount;
        stream.Add(call.Mesh, call.World * toClip, Color.White, 1);
        Start(new()
        {
            State = new()
            {
                Shader = "_Mask", Texture = call.Material.Texture ?? call.Texture, Clip = Clip(call, toClip),
                Step = call.Stencil == StencilUse.Open ? MaskStep.Mark : MaskStep.Unmark, MaskLevel = call.StencilLevel,
            },
            IndexCount = stream.IndexCount - first,
        });
        pieces.Add((draws.Count - 1, first, stream.IndexCount - first));
    }

    /// <summary>Adds the last triangles of the stream to a draw that suits, or to a new one.</summary>
    private void Place(DrawState state, int first, Rect area)
    {
        if (!area.Overlaps(Everywhere)) return;
        if (state.Clip != whole && Holds(state.Clip, area)) state = state with { Clip = whole };
        int count = stream.IndexCount - first, number = Math.Max(covered.Latest(area), open);
        while (number < draws.Count && draws[number].State != state) number++;
        if (number == draws.Count)
        {
            bool startsDepth = state.Mixing == Mixing.Opaque && (number == 0 || draws[^1].State.Mixing != Mixing.Opaque);
            draws.Add(new() { State = state, StartsDepth = startsDepth });
        }
        CollectionsMarshal.AsSpan(draws)[number].IndexCount += count;
        pieces.Add((number, first, count));
        covered.Touch(area, number);
    }

    /// <summary>Adds a draw that nothing passes by.</summary>
    private void Start(PlannedDraw draw)
    {
        draws.Add(draw);
        open = draws.Count;
    }

    private PixelRect Clip(in DrawCall call, in Matrix4x4 toClip)
    {
        Rect? bounds = Bounds(call.Material, toClip);
        if (call.Clip is { } clip) return ToPixels(bounds is { } narrower ? clip.Intersect(narrower) : clip);
        return bounds is { } only ? ToPixels(only) : whole;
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
        Vector4 clip = Vector4.Transform(point, toClip);
        return (new Vector2(clip.X, clip.Y) / clip.W + Vector2.One) / 2 * screenSize;
    }

    private PixelRect ToPixels(Rect units)
    {
        Vector2 limit = new(whole.Width, whole.Height), perUnit = limit / screenSize;
        Vector2 min = Vector2.Clamp(units.Min * perUnit, Vector2.Zero, limit), max = Vector2.Clamp(units.Max * perUnit, min, limit);
        int x = (int)MathF.Round(min.X), y = (int)MathF.Round(min.Y);
        return new(x, y, (int)MathF.Round(max.X) - x, (int)MathF.Round(max.Y) - y);
    }

    private bool Holds(PixelRect clip, Rect area)
    {
        Vector2 half = new Vector2(whole.Width, whole.Height) / 2;
        Vector2 min = (area.Min + Vector2.One) * half, max = (area.Max + Vector2.One) * half;
        return min.X >= clip.X && min.Y >= clip.Y && max.X <= clip.X + clip.Width && max.Y <= clip.Y + clip.Height;
    }
}

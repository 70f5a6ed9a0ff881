using Engine.Rendering;
using Engine.UI;

namespace UlmFramework.UI;

/// <summary>
/// An image that can show a bar with borders in part: the borders keep their form, and one after the other comes out as the
/// bar fills, always from the left or from below.
/// </summary>
public sealed class ExtendImage : Image
{
    private readonly Vector2[] places = new Vector2[4], uvs = new Vector2[4];

    /// <summary>For an image that is filled in a straight line; all others are shown as ever.</summary>
    public bool m_SlicedClipMode { get; set; }

    protected override void BuildMesh(Mesh mesh)
    {
        bool isClipped = m_SlicedClipMode && Kind == ImageKind.Filled && FillMethod is FillMethod.Horizontal or FillMethod.Vertical;
        if (isClipped && ActiveSprite is { } shown && shown.Border != default) BuildClipped(mesh, shown);
        else base.BuildMesh(mesh);
    }

    private void BuildClipped(Mesh mesh, Sprite shown)
    {
        int across = FillMethod == FillMethod.Horizontal ? 0 : 1;
        for (int axis = 0; axis < 2; axis++) Slice(shown, axis);
        int bands = Clip(across), columns = across == 0 ? bands : 3, rows = across == 0 ? 3 : bands;
        uint shade = (Color * Tint).Packed;
        for (int x = 0; x < columns; x++)
            for (int y = 0; y < rows; y++)
                if (FillsCenter || x != 1 || y != 1) mesh.AddQuad(Cell(places, x, y), Cell(uvs, x, y), shade);
    }

    /// <summary>Finds the edges of the three bands along an axis. Borders shrink where there is no room for them.</summary>
    private void Slice(Sprite shown, int axis)
    {
        Rect place = Layout.Rect, uv = shown.Uv;
        (float near, float far) = axis == 0 ? (shown.Border.X, shown.Border.Z) : (shown.Border.Y, shown.Border.W);
        float length = place.Size[axis], shrink = MathF.Min(1, length / MathF.Max(near + far, 0.001f)), scale = uv.Size[axis] / shown.Size[axis];
        Set(places, place.Min[axis], near * shrink, far * shrink, length);
        Set(uvs, uv.Min[axis], near * scale, far * scale, uv.Size[axis]);

        void Set(Vector2[] edges, float start, float first, float last, float whole) =>
            (edges[0][axis], edges[1][axis], edges[2][axis], edges[3][axis]) = (start, start + first, start + whole - last, start + whole);
    }

    /// <summary>Ends the bands where the fill does. A border is cut off there, the middle stretches.</summary>
    /// <returns>How many bands show.</returns>
    private int Clip(int axis)
    {
        float end = places[0][axis] + Fill * (places[3][axis] - places[0][axis]);
        for (int band = 0; band < 3; band++)
        {
            float start = places[band][axis], length = places[band + 1][axis] - start;
            if (start + length <= end) continue;
            if (band != 1) uvs[band + 1][axis] = uvs[band][axis] + (uvs[band + 1][axis] - uvs[band][axis]) * (end - start) / length;
            places[band + 1][axis] = end;
            return band + 1;
        }
        return 3;
    }

    private static Rect Cell(Vector2[] edges, int x, int y) => Rect.Between(new(edges[x].X, edges[y].Y), new(edges[x + 1].X, edges[y + 1].Y));
}

/*
 * Builds the quads and triangles that show an image in a rectangle: nine-sliced, tiled, or filled
 * up to a share. Sliced, Tiled and Unslice all start from Slice, which gives four border points in
 * the rectangle and the matching four in the texture; the cells between neighbouring points form a
 * three by three grid. Filled instead takes the rectangle and its texture part whole and cuts both
 * by the same fractions, straight or around a pivot. Nothing is kept between calls: the results go
 * into the caller's mesh.
 */
using System.Numerics;
using Engine.Rendering;

namespace Engine.UI;

/// <summary>The forms that an image can take: each lays a part of a texture over a rectangle.</summary>
internal static class ImageMesh
{
    private const int MostTiles = 4000;

    public static void Sliced(Mesh mesh, Rect place, Sprite sprite, uint color, bool fillsCenter)
    {
        Span<Vector2> at = stackalloc Vector2[4], uv = stackalloc Vector2[4];
        Slice(place, sprite, at, uv);
        for (int y = 0; y < 3; y++)
            for (int x = 0; x < 3; x++)
            {
                // Cell (1, 1) is the middle; leaving it out keeps only the frame.
                if (x == 1 && y == 1 && !fillsCenter) continue;
                Add(mesh, Corner(at, x, y), Corner(at, x + 1, y + 1), Corner(uv, x, y), Corner(uv, x + 1, y + 1), color);
            }
    }

    public static void Tiled(Mesh mesh, Rect place, Sprite sprite, uint color, bool fillsCenter)
    {
        bool hasBorder = sprite.Border != default;
        // A borderless sprite that covers its whole repeating texture needs one quad: texture
        // coordinates beyond 1 do the tiling. A sprite 100 wide over 250 units ends at 2.5.
        if (!hasBorder && sprite.Texture.Wrap == TextureWrap.Repeat && sprite.Uv == new Rect(0, 0, 1, 1))
        {
            mesh.AddQuad(place, Rect.Between(Vector2.Zero, place.Size / sprite.Size), color);
            return;
        }
        Span<Vector2> at = stackalloc Vector2[4], uv = stackalloc Vector2[4];
        Slice(place, sprite, at, uv);
        Vector2 tile = sprite.Size - new Vector2(sprite.Border.X + sprite.Border.Z, sprite.Border.Y + sprite.Border.W);
        // Where there would be too many tiles to see, they grow.
        Vector2 room = at[2] - at[1];
        // Borders can use up the whole sprite and leave a tile of zero; at least one unit keeps
        // the divisions below finite.
        tile = Vector2.Max(tile, new(1));
        float tiles = MathF.Ceiling(room.X / tile.X) * MathF.Ceiling(room.Y / tile.Y);
        // Both sides grow by the root, so the count falls by the whole factor: 16000 tiles get
        // sides twice as long, which leaves about 4000.
        if (tiles > MostTiles) tile *= MathF.Sqrt(tiles / MostTiles);

        for (int y = 0; y < 3; y++)
            for (int x = 0; x < 3; x++)
            {
                if (x == 1 && y == 1 && !fillsCenter) continue;
                Vector2 min = Corner(at, x, y), max = Corner(at, x + 1, y + 1), uvMin = Corner(uv, x, y), uvMax = Corner(uv, x + 1, y + 1);
                // Only the middle column and row repeat. A corner cell is a single step, and an
                // edge cell repeats along one axis.
                Vector2 step = new(x == 1 ? tile.X : max.X - min.X, y == 1 ? tile.Y : max.Y - min.Y);
                if (step.X <= 0 || step.Y <= 0) continue;
                // The small tolerance keeps rounding from adding a sliver of a tile at the end.
                for (float bottom = min.Y; bottom < max.Y - 0.001f; bottom += step.Y)
                    for (float left = min.X; left < max.X - 0.001f; left += step.X)
                    {
                        Vector2 from = new(left, bottom), to = Vector2.Min(from + step, max);
                        // The last tile is cut, not squeezed: tiles of 40 in a room of 100 end
                        // with one of 20, which shows half of the texture part.
                        Add(mesh, from, to, uvMin, uvMin + (uvMax - uvMin) * (to - from) / step, color);
                    }
            }
    }

    public static void Filled(Mesh mesh, Rect place, Rect uv, uint color, Image image)
    {
        float fill = image.Fill;
        if (fill <= 0) return;
        bool isStraight = image.FillMethod is FillMethod.Horizontal or FillMethod.Vertical;
        if (fill >= 1) mesh.AddQuad(place, uv, color);
        else if (isStraight) Straight(mesh, place, uv, color, image);
        else Radial(mesh, place, uv, color, image);
    }

    /// <summary>Finds the place in the sprite, as a fraction of it, that is shown at a point of the rectangle.</summary>
    public static Vector2 Unslice(Rect place, Sprite sprite, Vector2 point)
    {
        // Reverses the stretching of Sliced on each axis by itself. With borders of 10, a sprite
        // 100 wide and a rectangle from 0 to 200, point 100 lies in band 1 at share 90 / 180,
        // which gives 0.1 + 0.8 * 0.5 = 0.5.
        Span<Vector2> at = stackalloc Vector2[4], uv = stackalloc Vector2[4];
        Slice(place, sprite, at, uv);
        Vector2 found = default;
        for (int axis = 0; axis < 2; axis++)
        {
            int band = point[axis] < at[1][axis] ? 0 : point[axis] < at[2][axis] ? 1 : 2;
            float length = at[band + 1][axis] - at[band][axis];
            // A band without length has no share to measure, so its start is taken.
            float share = length > 0 ? (point[axis] - at[band][axis]) / length : 0;
            found[axis] = uv[band][axis] + (uv[band + 1][axis] - uv[band][axis]) * share;
        }
        return (found - sprite.Uv.Min) / sprite.Uv.Size;
    }

    /// <summary>
    /// The borders of the nine slices: their places in the rectangle and in the texture. Where the rectangle is too small for
    /// its borders they shrink, in both directions alike: round corners stay round.
    /// </summary>
    private static void Slice(Rect place, Sprite sprite, Span<Vector2> at, Span<Vector2> uv)
    {
        // Border holds left, bottom, right and top, in units of the sprite.
        Vector2 low = new(sprite.Border.X, sprite.Border.Y), high = new(sprite.Border.Z, sprite.Border.W);
        Rect whole = sprite.Uv;
        Vector2 uvPerUnit = whole.Size / sprite.Size;
        (uv[0], uv[1], uv[2], uv[3]) = (whole.Min, whole.Min + low * uvPerUnit, whole.Max - high * uvPerUnit, whole.Max);
        // The lower limit avoids dividing by zero where there is no border; the huge ratio is then
        // capped at 1 below. Borders of 30 and 30 in a width of 40 give 2/3, so each becomes 20
        // and the middle vanishes. The texture points don't shrink.
        Vector2 room = place.Size / Vector2.Max(low + high, new(0.001f));
        float shrink = MathF.Min(1, MathF.Min(room.X, room.Y));
        (at[0], at[1], at[2], at[3]) = (place.Min, place.Min + low * shrink, place.Max - high * shrink, place.Max);
    }

    private static void Straight(Mesh mesh, Rect place, Rect uv, uint color, Image image)
    {
        bool isAcross = image.FillMethod == FillMethod.Horizontal;
        bool fromEnd = image.FillOrigin == (isAcross ? FillOrigin.Right : FillOrigin.Top);
        Vector2 share = isAcross ? new(image.Fill, 1) : new(1, image.Fill);
        // A fill of 0.25 from the right has share (0.25, 1) and start (0.75, 0). Place and texture
        // are cut alike, so the picture is cropped, not squeezed.
        Vector2 start = fromEnd ? Vector2.One - share : Vector2.Zero;
        mesh.AddQuad(Part(place), Part(uv), color);

        Rect Part(Rect whole) => Rect.Between(whole.Min + whole.Size * start, whole.Min + whole.Size * (start + share));
    }

    /// <summary>A fan about the middle, an edge or a corner, up to where the hand of the clock stands.</summary>
    private static void Radial(Mesh mesh, Rect place, Rect uv, uint color, Image image)
    {
        (Vector2 pivot, float start, float sweep) = Dial(image);
        // Angles grow counterclockwise, so a clockwise hand needs a negative sweep. Otherwise a
        // half or quarter dial begins at its other end to cover the same area, while a full circle
        // keeps its start.
        if (image.IsClockwise) sweep = -sweep;
        else if (image.FillMethod != FillMethod.Radial360) start -= sweep;

        int center = Corner(pivot);
        int last = Corner(Edge(start));
        float end = start + sweep * image.Fill;
        // The hand passes the rectangle's corners in the order of their angles.
        Span<(float Way, Vector2 Place)> corners = stackalloc (float, Vector2)[4];
        for (int i = 0; i < 4; i++)
        {
            // Counts through (0, 0), (1, 0), (0, 1) and (1, 1).
            Vector2 corner = new(i & 1, i >> 1);
            Vector2 way = (corner - pivot) * place.Size;
            // The turn from the start in the hand's direction. The remainder keeps its sign, so
            // negative turns gain a full circle, except tiny ones: those are rounding at a corner
            // where the hand starts. A corner that is the pivot has no angle and sorts last, out
            // of reach.
            float turn = (MathF.Atan2(way.Y, way.X) - start) * MathF.Sign(sweep) % MathF.Tau;
            corners[i] = (way == default ? float.MaxValue : turn < -0.0001f ? turn + MathF.Tau : turn, corner);
        }
        corners.Sort(static (a, b) => a.Way.CompareTo(b.Way));
        // Half a clockwise circle from the top of a square passes corners at 45 and 135 degrees,
        // not those at 225 and 315; with the closing point that makes three triangles.
        foreach ((float way, Vector2 corner) in corners)
            if (way < MathF.Abs(end - start)) Next(Corner(corner));
        Next(Corner(Edge(end)));

        void Next(int corner)
        {
            mesh.AddTriangle(center, last, corner);
            last = corner;
        }

        int Corner(Vector2 share) => mesh.Add(new(new(place.Min + place.Size * share, 0), uv.Min + uv.Size * share, color));

        // Finds where the hand leaves the rectangle, as a fraction of it, by taking the nearer of
        // the two sides it points to. From the middle of 200 by 100, 45 degrees meets the top at
        // (0.75, 1).
        Vector2 Edge(float angle)
        {
            Vector2 way = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) / place.Size;
            Vector2 room = new(way.X > 0 ? 1 - pivot.X : pivot.X, way.Y > 0 ? 1 - pivot.Y : pivot.Y);
            // A direction almost without this component never reaches that side, and must not
            // divide by zero.
            float across = MathF.Abs(way.X) < 1e-9f ? float.MaxValue : room.X / MathF.Abs(way.X);
            float up = MathF.Abs(way.Y) < 1e-9f ? float.MaxValue : room.Y / MathF.Abs(way.Y);
            return Vector2.Clamp(pivot + way * MathF.Min(across, up), Vector2.Zero, Vector2.One);
        }
    }

    /// <summary>About which point of the rectangle the hand turns, where a clockwise fill begins, and how far it goes.</summary>
    private static (Vector2 Pivot, float Start, float Sweep) Dial(Image image)
    {
        // Angles are in radians, counterclockwise from the right. Origins that a method doesn't
        // list fall to its last case: top for the circle, bottom for the half, lower left for the
        // quarter.
        const float quarter = MathF.PI / 2;
        return (image.FillMethod, image.FillOrigin) switch
        {
            (FillMethod.Radial360, FillOrigin.Left) => (new(0.5f, 0.5f), 2 * quarter, 4 * quarter),
            (FillMethod.Radial360, FillOrigin.Bottom) => (new(0.5f, 0.5f), -quarter, 4 * quarter),
            (FillMethod.Radial360, FillOrigin.Right) => (new(0.5f, 0.5f), 0, 4 * quarter),
            (FillMethod.Radial360, _) => (new(0.5f, 0.5f), quarter, 4 * quarter),
            (FillMethod.Radial180, FillOrigin.Left) => (new(0, 0.5f), quarter, 2 * quarter),
            (FillMethod.Radial180, FillOrigin.Right) => (new(1, 0.5f), -quarter, 2 * quarter),
            (FillMethod.Radial180, FillOrigin.Top) => (new(0.5f, 1), 0, 2 * quarter),
            (FillMethod.Radial180, _) => (new(0.5f, 0), 2 * quarter, 2 * quarter),
            (_, FillOrigin.TopLeft) => (new(0, 1), 0, quarter),
            (_, FillOrigin.TopRight) => (new(1, 1), -quarter, quarter),
            (_, FillOrigin.BottomRight) => (new(1, 0), 2 * quarter, quarter),
            _ => (new(0, 0), quarter, quarter),
        };
    }

    private static Vector2 Corner(Span<Vector2> borders, int x, int y) => new(borders[x].X, borders[y].Y);

    private static void Add(Mesh mesh, Vector2 min, Vector2 max, Vector2 uvMin, Vector2 uvMax, uint color)
    {
        // Bands without width or height, as where a border is zero, add nothing.
        if (max.X > min.X && max.Y > min.Y) mesh.AddQuad(Rect.Between(min, max), Rect.Between(uvMin, uvMax), color);
    }
}

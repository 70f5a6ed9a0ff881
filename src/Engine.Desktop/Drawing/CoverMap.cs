using System.Numerics;

namespace Engine.Desktop.Drawing;

/// <summary>Knows, for each small part of the screen, which draw was the last to touch it.</summary>
internal sealed class CoverMap
{
    private const int Columns = 90, Rows = 160;

    private static readonly Vector2 Size = new(Columns, Rows);

    private readonly int[] last = new int[Columns * Rows];

    public void Clear() => Array.Fill(last, -1);

    /// <summary>The latest draw that touched any part of an area; -1 for none.</summary>
    /// <param name="area">From -1 to 1 over the screen in both directions.</param>
    public int Latest(Rect area)
    {
        int latest = -1;
        (int left, int bottom, int right, int top) = Cells(area);
        for (int row = bottom; row < top; row++)
            foreach (int draw in last.AsSpan(row * Columns + left, right - left)) latest = Math.Max(latest, draw);
        return latest;
    }

    /// <summary>Notes that a draw touches an area. It must not be earlier than what <see cref="Latest"/> tells.</summary>
    public void Touch(Rect area, int draw)
    {
        (int left, int bottom, int right, int top) = Cells(area);
        for (int row = bottom; row < top; row++) last.AsSpan(row * Columns + left, right - left).Fill(draw);
    }

    private static (int Left, int Bottom, int Right, int Top) Cells(Rect area)
    {
        Vector2 min = Vector2.Clamp((area.Min + Vector2.One) / 2 * Size, Vector2.Zero, Size), max = Vector2.Clamp((area.Max + Vector2.One) / 2 * Size, Vector2.Zero, Size);
        return ((int)min.X, (int)min.Y, (int)MathF.Ceiling(max.X), (int)MathF.Ceiling(max.Y));
    }
}

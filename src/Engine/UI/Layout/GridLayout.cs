/*
 * Lays children out in equal cells, with row length and row count worked out from the current room
 * and the children found anew at each call.
 */
using System.Numerics;

namespace Engine.UI;

/// <summary>Children of one size, row by row from the upper left.</summary>
public sealed class GridLayout : LayoutGroup
{
    private Vector2 cellSize = new(100, 100), spacing;
    private int columns;

    public Vector2 CellSize
    {
        get => cellSize;
        set => Set(ref cellSize, value);
    }

    public Vector2 Spacing
    {
        get => spacing;
        set => Set(ref spacing, value);
    }

    /// <summary>How many cells a row has; 0 for as many as find room.</summary>
    public int Columns
    {
        get => columns;
        set => Set(ref columns, value);
    }

    internal override float Wish(int axis)
    {
        FindChildren();
        // The wished height depends on the present width when Columns is 0, because that decides
        // the row length.
        int cells = axis == 0 ? Math.Min(columns > 0 ? columns : Children.Count, Children.Count) : Rows(RowLength);
        return PaddingAlong(axis) + cells * cellSize[axis] + Math.Max(0, cells - 1) * spacing[axis];
    }

    private protected override void Apply()
    {
        FindChildren();
        int row = RowLength;
        Vector2 step = cellSize + spacing;
        // Each step includes a gap, one more than lies between the cells, so one spacing is added
        // back.
        Vector2 free = Room - step * new Vector2(Math.Min(row, Children.Count), Rows(row)) + spacing;
        Vector2 start = free * new Vector2(FreeShareBefore(0), FreeShareBefore(1));
        for (int i = 0; i < Children.Count; i++) Put(Children[i], start + step * new Vector2(i % row, i / row), cellSize);
    }

    /// <summary>
    /// The added spacing makes up for the missing last gap: 320 units hold (320 + 10) / 110 = 3
    /// cells.
    /// </summary>
    private int RowLength => columns > 0 ? columns : Math.Max(1, (int)((Room.X + spacing.X + 0.01f) / (cellSize.X + spacing.X)));

    /// <summary>
    /// Rounds up: 7 children in rows of 3 need 9 / 3 = 3.
    /// </summary>
    private int Rows(int row) => (Children.Count + row - 1) / row;
}

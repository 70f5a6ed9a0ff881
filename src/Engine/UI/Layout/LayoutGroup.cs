using System.Numerics;
using Engine.Text;

namespace Engine.UI;

/// <summary>Puts the active children of its object into an order, before each drawing at which something has changed.</summary>
public abstract class LayoutGroup : Behaviour
{
    /// <summary>Free room at the left, bottom, right and top.</summary>
    public Vector4 Padding { get; set; }

    /// <summary>Where the children stand when there is more room than they need.</summary>
    public HorizontalAlign Horizontal { get; set; }
    public VerticalAlign Vertical { get; set; }

    /// <summary>Puts the children in their places now, for code that must know them at once.</summary>
    public void Arrange() { }
}

/// <summary>Children in a row or a column.</summary>
public abstract class LineLayout : LayoutGroup
{
    public float Spacing { get; set; }

    /// <summary>Whether children get the size that they want instead of keeping the one that they have.</summary>
    public bool SizesWidth { get; set; }
    public bool SizesHeight { get; set; }

    /// <summary>Whether children share the room that is left over.</summary>
    public bool SpreadsWidth { get; set; }
    public bool SpreadsHeight { get; set; }
}

/// <summary>Children from left to right.</summary>
public sealed class HorizontalLayout : LineLayout;

/// <summary>Children from top to bottom.</summary>
public sealed class VerticalLayout : LineLayout;

/// <summary>Children of one size, row by row from the upper left.</summary>
public sealed class GridLayout : LayoutGroup
{
    public Vector2 CellSize { get; set; } = new(100, 100);
    public Vector2 Spacing { get; set; }

    /// <summary>How many cells a row has; 0 for as many as find room.</summary>
    public int Columns { get; set; }
}

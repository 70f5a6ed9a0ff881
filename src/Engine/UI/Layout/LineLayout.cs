/*
 * Places children in a row or a column and reckons how much room they want. Apply arranges the
 * width and then the height, with ArrangeAlong on the axis on which the children follow one
 * another and ArrangeAcross on the other. Both of these, and Wish, take sizes from Length, which
 * asks LayoutWish and so reaches down into nested groups.
 */
using System.Numerics;

namespace Engine.UI;

/// <summary>Children one after another.</summary>
public abstract class LineLayout : LayoutGroup
{
    private float spacing;
    private bool sizesWidth, sizesHeight, spreadsWidth, spreadsHeight;

    public float Spacing
    {
        get => spacing;
        set => Set(ref spacing, value);
    }

    /// <summary>Whether children get the width that they want; else they keep the one that they have.</summary>
    public bool SizesWidth
    {
        get => sizesWidth;
        set => Set(ref sizesWidth, value);
    }

    public bool SizesHeight
    {
        get => sizesHeight;
        set => Set(ref sizesHeight, value);
    }

    /// <summary>
    /// Whether the children take up the whole width: they grow with <see cref="SizesWidth"/>, else they stand further apart.
    /// </summary>
    public bool SpreadsWidth
    {
        get => spreadsWidth;
        set => Set(ref spreadsWidth, value);
    }

    public bool SpreadsHeight
    {
        get => spreadsHeight;
        set => Set(ref spreadsHeight, value);
    }

    /// <summary>0 for a row, 1 for a column.</summary>
    private protected abstract int Axis { get; }

    /// <summary>
    /// Three children 50, 30 and 20 wide with a spacing of 5 want 110 in a row but 50 in a column,
    /// plus padding.
    /// </summary>
    internal override float Wish(int axis)
    {
        FindChildren();
        float wish = 0;
        foreach (LayoutRect child in Children)
        {
            float length = Length(child, axis);
            wish = axis == Axis ? wish + length : MathF.Max(wish, length);
        }
        return wish + PaddingAlong(axis) + (axis == Axis ? spacing * Math.Max(0, Children.Count - 1) : 0);
    }

    private protected override void Apply()
    {
        // The width comes first: the height of a text depends on it.
        for (int axis = 0; axis < 2; axis++)
        {
            FindChildren();
            if (axis == Axis) ArrangeAlong(axis);
            else ArrangeAcross(axis);
        }
    }

    private void ArrangeAlong(int axis)
    {
        float free = Room[axis] - spacing * (Children.Count - 1), flexibility = 0;
        foreach (LayoutRect child in Children)
        {
            free -= Length(child, axis);
            flexibility += LayoutWish.Flexibility(child, axis);
        }
        bool spreads = Spreads(axis), sizes = Sizes(axis);
        // Where the children or their gaps take up the free room, the line starts at 0; else the
        // whole block is shifted.
        float place = spreads || flexibility > 0 && sizes ? 0 : free * FreeShareBefore(axis);
        foreach (LayoutRect child in Children)
        {
            float length = Length(child, axis);
            float share = flexibility > 0 ? LayoutWish.Flexibility(child, axis) / flexibility : spreads ? 1f / Children.Count : 0;
            // In a room of 300 with spacing 10, two children of 100 leave 90 free; spreading
            // without flexibility gives each 45. With sizing they become 145 long, else they stay
            // 100 and the 45 lies around them. When room is lacking nothing shrinks.
            float grown = sizes || spreads ? MathF.Max(0, free) * share : 0;
            Put(child, axis, place + (sizes ? 0 : grown * FreeShareBefore(axis)), sizes ? length + grown : length);
            place += length + grown + spacing;
        }
    }

    private void ArrangeAcross(int axis)
    {
        float room = Room[axis];
        foreach (LayoutRect child in Children)
        {
            // Each child has the whole room to itself here, so flexibility is no share: anything
            // above 0 fills it.
            bool fills = Sizes(axis) && (Spreads(axis) || LayoutWish.Flexibility(child, axis) > 0);
            float length = fills ? room : Length(child, axis);
            Put(child, axis, (room - length) * FreeShareBefore(axis), length);
        }
    }

    private float Length(LayoutRect child, int axis)
    {
        if (!Sizes(axis)) return child.Size[axis];
        // When spreading, a child without a wish counts as 0, not as its present size: that may
        // come from an earlier pass and would keep it from shrinking with the room.
        return LayoutWish.Of(child, axis) ?? (Spreads(axis) ? 0 : child.Size[axis]);
    }

    private bool Sizes(int axis) => axis == 0 ? sizesWidth : sizesHeight;

    private bool Spreads(int axis) => axis == 0 ? spreadsWidth : spreadsHeight;
}

/// <summary>Children from left to right.</summary>
public sealed class HorizontalLayout : LineLayout
{
    private protected override int Axis => 0;
}

/// <summary>Children from top to bottom.</summary>
public sealed class VerticalLayout : LineLayout
{
    private protected override int Axis => 1;
}

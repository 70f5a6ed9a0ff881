using System.Numerics;
using Engine.Text;

namespace Engine.UI;

/// <summary>Puts the active children of its object into an order, but for those whose <see cref="LayoutElement"/> wants to be ignored.</summary>
public abstract class LayoutGroup : LayoutRule
{
    private Vector4 padding;
    private HorizontalAlign horizontal;
    private VerticalAlign vertical;

    /// <summary>Free room at the left, bottom, right and top.</summary>
    public Vector4 Padding
    {
        get => padding;
        set => Set(ref padding, value);
    }

    /// <summary>Where the children stand when there is more room than they need.</summary>
    public HorizontalAlign Horizontal
    {
        get => horizontal;
        set => Set(ref horizontal, value);
    }

    public VerticalAlign Vertical
    {
        get => vertical;
        set => Set(ref vertical, value);
    }

    private protected List<LayoutRect> Children { get; } = [];

    /// <summary>The room within the padding.</summary>
    private protected Vector2 Room => Layout.Size - new Vector2(padding.X + padding.Z, padding.Y + padding.W);

    /// <summary>How long the group would like to be along an axis.</summary>
    internal abstract float Wish(int axis);

    private protected float PaddingAlong(int axis) => axis == 0 ? padding.X + padding.Z : padding.Y + padding.W;

    /// <summary>The share of free room that lies before the children: at their left, or above them.</summary>
    private protected float FreeShareBefore(int axis) => (axis == 0 ? (int)horizontal : (int)vertical) / 2f;

    private protected void FindChildren()
    {
        Children.Clear();
        for (int i = 0; i < Transform.Children.Count; i++)
        {
            if (Transform.Children[i] is not LayoutRect { Object.IsActive: true } child) continue;
            if (child.Object.Get<LayoutElement>() is not { IsIgnored: true }) Children.Add(child);
        }
    }

    private protected void Put(LayoutRect child, Vector2 place, Vector2 size)
    {
        Put(child, 0, place.X, size.X);
        Put(child, 1, place.Y, size.Y);
    }

    /// <summary>Puts a child somewhere along an axis, counted from the room's left or upper edge.</summary>
    private protected void Put(LayoutRect child, int axis, float place, float length)
    {
        float anchor = axis;
        child.AnchorMin = child.AnchorMin.WithElement(axis, anchor);
        child.AnchorMax = child.AnchorMax.WithElement(axis, anchor);
        child.SizeDelta = child.SizeDelta.WithElement(axis, length);
        float pivot = axis == 0 ? padding.X + place + length * child.Pivot.X : -padding.W - place - length * (1 - child.Pivot.Y);
        child.AnchoredPosition = child.AnchoredPosition.WithElement(axis, pivot);
    }
}

using System.Numerics;

namespace Engine;

/// <summary>
/// The transform of a UI object: a rectangle that is pinned to its parent's. The anchors are fractions of the parent's
/// rectangle; where both are one point the rectangle keeps its size, where they lie apart it stretches along.
/// </summary>
public sealed class LayoutRect : Transform
{
    private static readonly Vector2 Middle = new(0.5f, 0.5f);

    private Vector2 anchorMin = Middle, anchorMax = Middle, pivot = Middle, anchoredPosition, sizeDelta = new(100, 100), size;

    internal LayoutRect(SceneObject owner) : base(owner) { }

    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => Set(ref anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => Set(ref anchorMax, value);
    }

    /// <summary>The point of the rectangle, as fractions of its size, that sits at its position and about which it turns and scales.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set => Set(ref pivot, value);
    }

    /// <summary>From the anchors' reference point to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get => anchoredPosition;
        set => Set(ref anchoredPosition, value);
    }

    /// <summary>The size beyond that of the anchors' rectangle: the size itself where the anchors are one point.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set => Set(ref sizeDelta, value);
    }

    /// <summary>From the anchors' lower left corner to the rectangle's.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>From the anchors' upper right corner to the rectangle's.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeDelta * (Vector2.One - pivot);
        set => SetOffsets(OffsetMin, value);
    }

    public Vector2 Size
    {
        get
        {
            Refresh();
            return size;
        }
    }

    /// <summary>The rectangle in its own space: the pivot lies at (0, 0).</summary>
    public Rect Rect
    {
        get
        {
            Vector2 now = Size;
            return new(-pivot.X * now.X, -pivot.Y * now.Y, now.X, now.Y);
        }
    }

    public override Vector3 LocalPosition
    {
        get
        {
            Refresh();
            return localPosition;
        }
        set
        {
            if (!float.IsFinite(value.X + value.Y + value.Z)) throw new ArgumentException($"{Object.Name}: {value} is not a place.");
            localPosition.Z = value.Z;
            anchoredPosition = new Vector2(value.X, value.Y) - Reference(ParentRect);
            Changed();
        }
    }

    /// <summary>Gives the rectangle this width or height, wherever its anchors lie.</summary>
    public void Resize(float? width = null, float? height = null)
    {
        Vector2 stretch = ParentRect.Size * (anchorMax - anchorMin);
        SizeDelta = new((width + -stretch.X) ?? sizeDelta.X, (height + -stretch.Y) ?? sizeDelta.Y);
    }

    /// <summary>Covers the parent's rectangle, leaving a margin.</summary>
    public void Fill(float margin = 0)
    {
        (AnchorMin, AnchorMax) = (Vector2.Zero, Vector2.One);
        SetOffsets(new(margin), new(-margin));
    }

    /// <summary>The four corners in the world: lower left, upper left, upper right, lower right.</summary>
    public void GetCorners(Span<Vector3> corners)
    {
        Rect rect = Rect;
        Matrix4x4 world = World;
        corners[0] = Vector3.Transform(new Vector3(rect.X, rect.Y, 0), world);
        corners[1] = Vector3.Transform(new Vector3(rect.X, rect.Max.Y, 0), world);
        corners[2] = Vector3.Transform(new Vector3(rect.Max, 0), world);
        corners[3] = Vector3.Transform(new Vector3(rect.Max.X, rect.Y, 0), world);
    }

    private protected override void RefreshLayout()
    {
        Rect parent = ParentRect;
        size = parent.Size * (anchorMax - anchorMin) + sizeDelta;
        localPosition = new(Reference(parent) + anchoredPosition, localPosition.Z);
    }

    private Rect ParentRect => Parent is LayoutRect above ? above.Rect : default;

    private Vector2 Reference(Rect parent) => parent.Min + parent.Size * (anchorMin + (anchorMax - anchorMin) * pivot);

    private void SetOffsets(Vector2 min, Vector2 max)
    {
        SizeDelta = max - min;
        AnchoredPosition = min + sizeDelta * pivot;
    }

    private void Set(ref Vector2 member, Vector2 value)
    {
        if (!float.IsFinite(value.X + value.Y)) throw new ArgumentException($"{Object.Name}: {value} has no place on the screen.");
        if (member == value) return;
        member = value;
        Changed();
    }
}

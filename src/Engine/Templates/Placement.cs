using System.Numerics;

namespace Engine.Templates;

/// <summary>Place, turn and size of an object as far as a template gives them.</summary>
internal struct Placement
{
    private static readonly Vector2 Middle = new(0.5f, 0.5f);

    public Vector3? At, Turn, Scale;
    public Vector2? AnchorMin, AnchorMax, Pivot;
    public float? Width, Height;

    /// <summary>Whether the pivot is the point by which the object's picture is meant to be placed.</summary>
    public bool? TakesPivotOfSprite;

    /// <summary>Left, bottom, right and top, where the rectangle stretches.</summary>
    public Vector4? Margin;

    public bool? StretchesWidth, StretchesHeight;

    /// <summary>Whether nothing says how large the rectangle is, so that its picture may.</summary>
    public readonly bool HasNoSize => Width == null && Height == null && StretchesWidth != true && StretchesHeight != true && AnchorMin == AnchorMax;

    /// <summary>Takes over whatever a change says.</summary>
    public void Apply(in Placement change)
    {
        At = change.At ?? At;
        Turn = change.Turn ?? Turn;
        Scale = change.Scale ?? Scale;
        AnchorMin = change.AnchorMin ?? AnchorMin;
        AnchorMax = change.AnchorMax ?? AnchorMax;
        Pivot = change.Pivot ?? Pivot;
        TakesPivotOfSprite = change.TakesPivotOfSprite ?? TakesPivotOfSprite;
        Width = change.Width ?? Width;
        Height = change.Height ?? Height;
        Margin = change.Margin ?? Margin;
        StretchesWidth = change.StretchesWidth ?? StretchesWidth;
        StretchesHeight = change.StretchesHeight ?? StretchesHeight;
    }

    public readonly void Give(Transform transform)
    {
        if (transform is LayoutRect rect) Give(rect);
        else if (At is { } position) transform.LocalPosition = position;
        if (Turn is { } degrees) transform.LocalAngles = degrees;
        if (Scale is { } scale) transform.LocalScale = scale;
    }

    private readonly void Give(LayoutRect rect)
    {
        Vector2 min = AnchorMin ?? Middle, max = AnchorMax ?? Middle, pivot = Pivot ?? Middle;
        Vector4 margin = Margin ?? default;
        Vector3 at = At ?? default;
        Vector2 size = new(Width ?? 100, Height ?? 100), position = new(at.X, at.Y);
        if (StretchesWidth == true)
        {
            (min.X, max.X, size.X) = (0, 1, -margin.X - margin.Z);
            position.X += margin.X + size.X * pivot.X;
        }
        if (StretchesHeight == true)
        {
            (min.Y, max.Y, size.Y) = (0, 1, -margin.Y - margin.W);
            position.Y += margin.Y + size.Y * pivot.Y;
        }
        if (at.Z != 0) rect.LocalPosition = new(0, 0, at.Z);
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.SizeDelta, rect.AnchoredPosition) = (min, max, pivot, size, position);
    }
}

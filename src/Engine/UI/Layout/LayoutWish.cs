using System.Numerics;

namespace Engine.UI;

/// <summary>How large an object would like to be, by what stands on it.</summary>
internal static class LayoutWish
{
    /// <param name="axis">0 for the width, 1 for the height. The height may depend on the width that the object has.</param>
    /// <returns>Null when the object does not mind.</returns>
    public static float? Of(LayoutRect rect, int axis)
    {
        LayoutElement? element = rect.Object.Get<LayoutElement>();
        if (element is not { IsActive: true }) return OfContent(rect, axis);
        (float least, float wanted) = axis == 0 ? (element.MinWidth, element.PreferredWidth) : (element.MinHeight, element.PreferredHeight);
        float? wish = wanted >= 0 ? wanted : OfContent(rect, axis);
        return least >= 0 ? MathF.Max(least, wish ?? 0) : wish;
    }

    /// <summary>Its share of the room that is left over.</summary>
    public static float Flexibility(LayoutRect rect, int axis)
    {
        if (rect.Object.Get<LayoutElement>() is not { IsActive: true } element) return 0;
        return MathF.Max(0, axis == 0 ? element.FlexibleWidth : element.FlexibleHeight);
    }

    private static float? OfContent(LayoutRect rect, int axis)
    {
        if (rect.Object.Get<LayoutGroup>() is { IsActive: true } group) return group.Wish(axis);
        return rect.Object.Get<Graphic>() switch
        {
            Label { IsActive: true } label => (axis == 0 ? label.PreferredSize() : label.PreferredSize(rect.Size.X))[axis],
            Image { IsActive: true, ActiveSprite: { } sprite } => sprite.Size[axis],
            _ => null,
        };
    }
}

namespace Engine.UI;

/// <summary>Tweens of looks. Each ends with its object.</summary>
public static class GraphicTweens
{
    public static Tween ColorTo(this Graphic graphic, Color color, float seconds) =>
        Tween.To(() => graphic.Color, value => graphic.Color = value, color, seconds).Bind(graphic.Object);

    public static Tween FadeTo(this Graphic graphic, float alpha, float seconds) =>
        Tween.To(() => graphic.Color.A, value => graphic.Color = graphic.Color.WithAlpha(value), alpha, seconds).Bind(graphic.Object);

    public static Tween FadeTo(this CanvasGroup group, float alpha, float seconds) =>
        Tween.To(() => group.Alpha, value => group.Alpha = value, alpha, seconds).Bind(group.Object);

    public static Tween FillTo(this Image image, float fill, float seconds) =>
        Tween.To(() => image.Fill, value => image.Fill = value, fill, seconds).Bind(image.Object);
}

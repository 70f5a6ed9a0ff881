using Engine.Rendering;
using Engine.UI;

namespace Engine.Animation;

/// <summary>How much of an object shows, whatever it is made of.</summary>
internal static class Opacity
{
    /// <summary>Fades a UI object with all below it, or the model, sprite or line of any other object.</summary>
    public static void Set(SceneObject target, float alpha)
    {
        if (target.Transform is LayoutRect) target.GetOrAdd<CanvasGroup>().Alpha = alpha;
        else if (target.Get<SurfaceRenderer>() is { } renderer) renderer.Color = renderer.Color.WithAlpha(alpha);
    }

    public static float Get(SceneObject target) =>
        target.Transform is LayoutRect ? target.Get<CanvasGroup>()?.Alpha ?? 1 : target.Get<SurfaceRenderer>()?.Color.A ?? 1;
}

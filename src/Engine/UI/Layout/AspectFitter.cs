/*
 * Derives one side of the rectangle from the other through a fixed ratio, when the layout rule is
 * applied.
 */
namespace Engine.UI;

public enum AspectMode { None, WidthControlsHeight, HeightControlsWidth }

/// <summary>Keeps a rectangle in shape.</summary>
public sealed class AspectFitter : LayoutRule
{
    private AspectMode mode;
    private float ratio = 1;

    public AspectMode Mode
    {
        get => mode;
        set => Set(ref mode, value);
    }

    /// <summary>Width divided by height.</summary>
    public float Ratio
    {
        get => ratio;
        set => Set(ref ratio, value);
    }

    private protected override void Apply()
    {
        bool isScreen = Get<Canvas>() is { IsInWorld: false, Above: null }; // which has the screen's shape already
        // A ratio of zero or less leaves the size alone, which also keeps the division below from
        // failing.
        if (ratio <= 0 || isScreen) return;
        // A width of 160 at ratio 1.6 gives a height of 100.
        if (mode == AspectMode.WidthControlsHeight) Layout.Resize(height: Layout.Size.X / ratio);
        if (mode == AspectMode.HeightControlsWidth) Layout.Resize(width: Layout.Size.Y * ratio);
    }
}

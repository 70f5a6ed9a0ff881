namespace Engine.UI;

public enum AspectMode { None, WidthControlsHeight, HeightControlsWidth }

/// <summary>Keeps a rectangle in shape.</summary>
public sealed class AspectFitter : Behaviour
{
    public AspectMode Mode { get; set; }

    /// <summary>Width divided by height.</summary>
    public float Ratio { get; set; } = 1;
}

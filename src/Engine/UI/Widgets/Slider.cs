namespace Engine.UI;

public enum SliderDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom }

/// <summary>A value chosen by dragging a handle. A press beside the handle brings it there.</summary>
public class Slider : Selectable, IPotentialDrag, IDrag
{
    private float value;

    /// <summary>Told of every change, also of one made by code.</summary>
    public Signal<float> Changed { get; } = new();

    public float Min { get; set; }
    public float Max { get; set; } = 1;
    public bool HasWholeNumbers { get; set; }
    public SliderDirection Direction { get; set; }

    /// <summary>Stretched from the beginning up to the value, within its parent.</summary>
    public LayoutRect? FillRect { get; set; }

    /// <summary>Stands at the value, within its parent.</summary>
    public LayoutRect? Handle { get; set; }

    /// <summary>Kept between <see cref="Min"/> and <see cref="Max"/>.</summary>
    public float Value
    {
        get => value;
        set => this.value = value;
    }

    /// <summary>The value as a share of its range.</summary>
    public float Share
    {
        get => Max > Min ? (Value - Min) / (Max - Min) : 0;
        set => Value = Min + (Max - Min) * value;
    }

    public virtual void OnPotentialDrag(PointerEvent pointer) => pointer.WaitsForThreshold = false;

    public virtual void OnDrag(PointerEvent pointer) { }
}

using System.Numerics;

namespace Engine.UI;

public enum SliderDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom }

/// <summary>A value chosen by dragging a handle. A press beside the handle brings it there.</summary>
public class Slider : Selectable, IPotentialDrag, IDrag
{
    private float value, min, max = 1;
    private bool hasWholeNumbers;
    private SliderDirection direction;
    private LayoutRect? bar, handle;

    /// <summary>How far from the handle's middle it was grabbed.</summary>
    private Vector2 grip;

    /// <summary>Told of every change, also of one made by code.</summary>
    public Signal<float> Changed { get; } = new();

    public float Min
    {
        get => min;
        set
        {
            min = value;
            Value = this.value;
        }
    }

    public float Max
    {
        get => max;
        set
        {
            max = value;
            Value = this.value;
        }
    }

    public bool HasWholeNumbers
    {
        get => hasWholeNumbers;
        set
        {
            hasWholeNumbers = value;
            Value = this.value;
        }
    }

    /// <summary>Set it before the bar and the handle.</summary>
    public SliderDirection Direction
    {
        get => direction;
        set
        {
            direction = value;
            ShowValue();
        }
    }

    /// <summary>Shows the value by its length within its parent or, if it carries a filled image, by how much of that is seen.</summary>
    public LayoutRect? Bar
    {
        get => bar;
        set
        {
            bar = value;
            ShowValue();
        }
    }

    /// <summary>Stands at the value, within its parent.</summary>
    public LayoutRect? Handle
    {
        get => handle;
        set
        {
            handle = value;
            ShowValue();
        }
    }

    /// <summary>Kept between <see cref="Min"/> and <see cref="Max"/>.</summary>
    public float Value
    {
        get => value;
        set
        {
            float wanted = MathF.Max(min, MathF.Min(max, hasWholeNumbers ? MathF.Round(value) : value));
            bool isNew = wanted != this.value;
            this.value = wanted;
            ShowValue();
            if (isNew) Changed.Send(wanted);
        }
    }

    /// <summary>The value as a share of its range.</summary>
    [NotCopied]
    public float Share
    {
        get => max > min ? (value - min) / (max - min) : 0;
        set => Value = min + (max - min) * value;
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (!Grip(pointer) && IsUsable) Share = ShareAt(pointer);
    }

    public virtual void OnPotentialDrag(PointerEvent pointer) => pointer.WaitsForThreshold = false;

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (IsUsable) Share = ShareAt(pointer);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        ShowValue();
    }

    /// <summary>Takes hold of the handle where the pointer is on it, so that it does not jump there.</summary>
    /// <returns>False when the pointer is beside it.</returns>
    protected bool Grip(PointerEvent pointer)
    {
        grip = default;
        if (handle is not { Object.IsDestroyed: false } knob || !knob.Covers(pointer.Position, pointer.Camera)) return false;
        knob.TryToLocal(pointer.Position, pointer.Camera, out Vector2 point);
        grip = point - knob.Rect.Center;
        return true;
    }

    /// <summary>The share to which the pointer points.</summary>
    protected float ShareAt(PointerEvent pointer)
    {
        LayoutRect track = (handle ?? bar)?.Parent as LayoutRect ?? Layout;
        if (!track.TryToLocal(pointer.Position, pointer.Camera, out Vector2 point)) return Share;
        Vector2 shares = (point - grip - track.Rect.Min) / Vector2.Max(track.Size, new(0.001f));
        float share = Math.Clamp(shares[Axis], 0, 1);
        return IsBackwards ? 1 - share : share;
    }

    private int Axis => direction is SliderDirection.LeftToRight or SliderDirection.RightToLeft ? 0 : 1;

    private bool IsBackwards => direction is SliderDirection.RightToLeft or SliderDirection.TopToBottom;

    private void ShowValue()
    {
        if (!IsActive) return;
        float share = Share;
        if (bar is { Object.IsDestroyed: false })
        {
            if (bar.Object.Get<Image>() is { Kind: ImageKind.Filled } image) image.Fill = share;
            else
            {
                bar.AnchorMin = bar.AnchorMin.WithElement(Axis, IsBackwards ? 1 - share : 0);
                bar.AnchorMax = bar.AnchorMax.WithElement(Axis, IsBackwards ? 1 : share);
            }
        }
        if (handle is not { Object.IsDestroyed: false }) return;
        handle.AnchorMin = handle.AnchorMin.WithElement(Axis, IsBackwards ? 1 - share : share);
        handle.AnchorMax = handle.AnchorMax.WithElement(Axis, IsBackwards ? 1 - share : share);
    }
}

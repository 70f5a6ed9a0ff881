using Engine.UI;

namespace GameFramework;

/// <summary>Shrinks a button while it is pressed and, if asked to, grows it under the pointer.</summary>
public class ButtonScale : Behaviour, IPointerEnter, IPointerExit, IPointerDown, IPointerUp
{
    private const float HoldSeconds = 0.05f;

    /// <summary>What changes its size; null for the object itself.</summary>
    public Transform? tweenTarget;

    public bool showHover;

    /// <summary>The size under the pointer, as a factor.</summary>
    public Vector3 hover = Vector3.One;

    public float hoverDuration = 0.2f;

    /// <summary>Whether presses show; at each press the button's own switch decides.</summary>
    public bool showPressed = true;

    /// <summary>The size while it is pressed, as a factor.</summary>
    public Vector3 pressed = new(0.8f);

    public float pressedDuration = 0.1f;

    /// <summary>For a button that goes on acting while it is held: it pulses at each <see cref="OnHold"/> instead.</summary>
    public bool IsRepeating;

    private Vector3? originScale;
    private bool isPressed, isPulsing;

    private Transform Target => tweenTarget ?? Transform;

    /// <summary>Its size when it is first touched: before that it may have been hidden by a size of nothing.</summary>
    private Vector3 OriginScale => originScale ??= Target.LocalScale;

    public virtual void OnPointerEnter(PointerEvent pointer) => OnHover(true);

    public virtual void OnPointerExit(PointerEvent pointer) => OnHover(false);

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        showPressed = this.IsInteractable() ?? showPressed;
        if (!IsRepeating) OnPress(true);
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        if (!IsRepeating) OnPress(false);
    }

    /// <summary>Lets a button that is held pulse once, unless it does so already.</summary>
    public void OnHold()
    {
        if (!IsRepeating || isPulsing) return;
        isPulsing = true;
        ScaleTo(pressed, HoldSeconds).OnDone(() => ScaleTo(hover, HoldSeconds).OnDone(() => isPulsing = false));
    }

    /// <summary>Nobody tells a button that was switched off under the pointer of its release.</summary>
    protected override void OnDisable()
    {
        if (!isPressed) return;
        isPressed = false;
        Tween.KillAll(this);
        Target.LocalScale = OriginScale;
    }

    private void OnHover(bool isOver)
    {
        if (showHover && !isPressed) ScaleTo(isOver ? OriginScale * hover : OriginScale, hoverDuration);
    }

    private void OnPress(bool isDown)
    {
        isPressed = isDown;
        if (!showPressed) return;
        bool isSelected = Game.Events.Selected == Object;
        ScaleTo(OriginScale * (isDown ? pressed : isSelected ? hover : Vector3.One), pressedDuration);
    }

    private Tween ScaleTo(Vector3 scale, float seconds) => Target.ScaleTo(scale, seconds).SetEase(Ease.InOutQuad).SetTag(this);
}

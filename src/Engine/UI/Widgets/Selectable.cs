using Engine.Rendering;

namespace Engine.UI;

public enum WidgetState { Normal, Highlighted, Pressed, Disabled }

/// <summary>
/// A widget that the pointer can use. It shows its state by tinting its graphic and, where one is given, by another sprite.
/// A press makes it the object that hears of keys.
/// </summary>
public class Selectable : Behaviour, IPointerEnter, IPointerExit, IPointerDown, IPointerUp
{
    private bool interactable = true, isHovered, isPressed;

    /// <summary>The widget's own switch.</summary>
    public bool Interactable
    {
        get => interactable;
        set
        {
            interactable = value;
            if (IsActive) ShowState();
        }
    }

    /// <summary>Whether it can be used now: it is switched on, and so are all groups above it.</summary>
    public bool IsUsable
    {
        get
        {
            if (!IsActive || !interactable) return false;
            for (Transform? at = Transform; at != null; at = at.Parent)
                if (at.Object.Get<CanvasGroup>() is { IsActive: true, Interactable: false }) return false;
            return true;
        }
    }

    /// <summary>The graphic that shows the state; null for the one on the same object.</summary>
    public Graphic? Target { get; set; }

    public Color NormalColor { get; set; } = Color.White;
    public Color HighlightedColor { get; set; } = Color.White;
    public Color PressedColor { get; set; } = Color.White;
    public Color DisabledColor { get; set; } = new(1, 1, 1, 0.45f);

    public Sprite? HighlightedSprite { get; set; }
    public Sprite? PressedSprite { get; set; }
    public Sprite? DisabledSprite { get; set; }

    public WidgetState State => !IsUsable ? WidgetState.Disabled
        : isPressed ? WidgetState.Pressed
        : isHovered ? WidgetState.Highlighted
        : WidgetState.Normal;

    public virtual void OnPointerEnter(PointerEvent pointer) => Show(ref isHovered, true);

    public virtual void OnPointerExit(PointerEvent pointer) => Show(ref isHovered, false);

    public virtual void OnPointerDown(PointerEvent pointer) => Show(ref isPressed, true);

    public virtual void OnPointerUp(PointerEvent pointer) => Show(ref isPressed, false);

    protected override void OnEnable() => ShowState();

    protected override void OnDisable() => isHovered = isPressed = false;

    /// <summary>Called whenever the state may have changed.</summary>
    protected internal virtual void ShowState()
    {
        if ((Target.OrNull() ?? Get<Graphic>()) is not { } target) return;
        (target.Tint, Sprite? sprite) = State switch
        {
            WidgetState.Disabled => (DisabledColor, DisabledSprite),
            WidgetState.Pressed => (PressedColor, PressedSprite),
            WidgetState.Highlighted => (HighlightedColor, HighlightedSprite),
            _ => (NormalColor, null),
        };
        bool swaps = (HighlightedSprite ?? PressedSprite ?? DisabledSprite) != null;
        if (swaps && target is Image image) image.OverrideSprite = sprite;
    }

    private void Show(ref bool member, bool value)
    {
        member = value;
        ShowState();
    }
}

using Engine.Rendering;

namespace Engine.UI;

public enum WidgetState { Normal, Highlighted, Pressed, Disabled }

/// <summary>
/// A widget that the pointer can use. It shows its state by tinting its graphic and, where one is given, by another sprite.
/// A press selects it.
/// </summary>
public class Selectable : Behaviour, IPointerEnter, IPointerExit, IPointerDown, IPointerUp
{
    private bool interactable = true;

    /// <summary>The widget's own switch.</summary>
    public bool Interactable
    {
        get => interactable;
        set
        {
            interactable = value;
            if (Object != null) ShowState();
        }
    }

    /// <summary>Whether it can be used now: it is switched on, and so are all groups above it.</summary>
    public bool IsUsable => IsActive && interactable;

    /// <summary>The graphic that shows the state; null for the one on the same object.</summary>
    public Graphic? Target { get; set; }

    public Color NormalColor { get; set; } = Color.White;
    public Color HighlightedColor { get; set; } = Color.White;
    public Color PressedColor { get; set; } = Color.White;
    public Color DisabledColor { get; set; } = new(1, 1, 1, 0.45f);

    public Sprite? HighlightedSprite { get; set; }
    public Sprite? PressedSprite { get; set; }
    public Sprite? DisabledSprite { get; set; }

    public WidgetState State { get; private set; }

    public virtual void OnPointerEnter(PointerEvent pointer) { }

    public virtual void OnPointerExit(PointerEvent pointer) { }

    public virtual void OnPointerDown(PointerEvent pointer) { }

    public virtual void OnPointerUp(PointerEvent pointer) { }

    /// <summary>Called whenever the state may have changed.</summary>
    protected virtual void ShowState() { }
}

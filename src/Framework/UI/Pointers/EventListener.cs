using Engine.UI;

namespace GameFramework;

/// <summary>Hands what happens to a widget to callbacks. Code puts it on an object with <see cref="Get(SceneObject)"/>.</summary>
public sealed class EventListener : Behaviour,
    IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick, IUpdateSelected, ISelect, IMove
{
    public delegate void PointerDataDelegate(PointerEvent pointer);

    public delegate void BaseDataDelegate(UIEvent data);

    public delegate void AxisDataDelegate(MoveEvent data);

    public PointerDataDelegate? onClick, onDown, onEnter, onExit, onUp;
    public BaseDataDelegate? onSelect, onUpdateSelect;
    public AxisDataDelegate? onMove;

    /// <summary>The object's listener, added if it has none.</summary>
    public static EventListener Get(SceneObject obj) => obj.GetOrAdd<EventListener>();

    /// <inheritdoc cref="Get(SceneObject)"/>
    public static EventListener Get(Component component) => Get(component.Object);

    void IPointerEnter.OnPointerEnter(PointerEvent pointer) => onEnter?.Invoke(pointer);

    void IPointerExit.OnPointerExit(PointerEvent pointer) => onExit?.Invoke(pointer);

    void IPointerDown.OnPointerDown(PointerEvent pointer) => onDown?.Invoke(pointer);

    void IPointerUp.OnPointerUp(PointerEvent pointer) => onUp?.Invoke(pointer);

    void IPointerClick.OnPointerClick(PointerEvent pointer) => onClick?.Invoke(pointer);

    void IUpdateSelected.OnUpdateSelected(UIEvent data) => onUpdateSelect?.Invoke(data);

    void ISelect.OnSelect(UIEvent data) => onSelect?.Invoke(data);

    void IMove.OnMove(MoveEvent data) => onMove?.Invoke(data);
}

namespace Engine.UI;

/// <summary>The kinds of events, to hand one on with <see cref="EventSystem.Send"/>.</summary>
public sealed class EventKind
{
    private readonly Func<Component, bool> isTaken;
    private readonly Action<Component, UIEvent> tell;

    private EventKind(Func<Component, bool> isTaken, Action<Component, UIEvent> tell) => (this.isTaken, this.tell) = (isTaken, tell);

    public static EventKind Enter { get; } = Of<IPointerEnter, PointerEvent>(static (to, data) => to.OnPointerEnter(data));
    public static EventKind Exit { get; } = Of<IPointerExit, PointerEvent>(static (to, data) => to.OnPointerExit(data));
    public static EventKind Down { get; } = Of<IPointerDown, PointerEvent>(static (to, data) => to.OnPointerDown(data));
    public static EventKind Up { get; } = Of<IPointerUp, PointerEvent>(static (to, data) => to.OnPointerUp(data));
    public static EventKind Click { get; } = Of<IPointerClick, PointerEvent>(static (to, data) => to.OnPointerClick(data));
    public static EventKind PotentialDrag { get; } = Of<IPotentialDrag, PointerEvent>(static (to, data) => to.OnPotentialDrag(data));
    public static EventKind BeginDrag { get; } = Of<IBeginDrag, PointerEvent>(static (to, data) => to.OnBeginDrag(data));
    public static EventKind Drag { get; } = Of<IDrag, PointerEvent>(static (to, data) => to.OnDrag(data));
    public static EventKind EndDrag { get; } = Of<IEndDrag, PointerEvent>(static (to, data) => to.OnEndDrag(data));
    public static EventKind Drop { get; } = Of<IDrop, PointerEvent>(static (to, data) => to.OnDrop(data));
    public static EventKind Scroll { get; } = Of<IScroll, PointerEvent>(static (to, data) => to.OnScroll(data));
    public static EventKind Select { get; } = Of<ISelect, UIEvent>(static (to, data) => to.OnSelect(data));
    public static EventKind Deselect { get; } = Of<IDeselect, UIEvent>(static (to, data) => to.OnDeselect(data));
    public static EventKind UpdateSelected { get; } = Of<IUpdateSelected, UIEvent>(static (to, data) => to.OnUpdateSelected(data));
    public static EventKind Move { get; } = Of<IMove, MoveEvent>(static (to, data) => to.OnMove(data));
    public static EventKind Submit { get; } = Of<ISubmit, UIEvent>(static (to, data) => to.OnSubmit(data));
    internal static EventKind ModelPress { get; } = Of<IModelPress, PointerEvent>(static (to, data) => to.OnModelPress(data));
    internal static EventKind ModelRelease { get; } = Of<IModelPress, PointerEvent>(static (to, data) => to.OnModelRelease(data));

    internal bool IsTakenBy(Component component) => component.IsActive && isTaken(component);

    internal void Tell(Component component, UIEvent data) => tell(component, data);

    private static EventKind Of<THandler, TData>(Action<THandler, TData> tell) where THandler : class where TData : UIEvent =>
        new(static component => component is THandler, (component, data) => tell((THandler)(object)component, (TData)data));
}

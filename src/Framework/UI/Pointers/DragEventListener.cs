using Engine.UI;

namespace GameFramework;

/// <summary>Hands drags of a widget to callbacks. The click at the end of a drag is kept back.</summary>
public sealed class DragEventListener : Behaviour, IBeginDrag, IDrag, IEndDrag, IDrop, IPointerClick
{
    private bool isDragging;

    public EventListener.PointerDataDelegate? onDrag, onBeginDrag, onEndDrag, onDrop, onClick;

    /// <summary>Whatever the caller wants to find here again.</summary>
    [NotCopied] public object? arg;

    /// <summary>The object's listener, added if it has none.</summary>
    /// <param name="arg">Takes the place of an earlier one, also when it is null.</param>
    public static DragEventListener Get(SceneObject obj, object? arg = null)
    {
        var listener = obj.GetOrAdd<DragEventListener>();
        listener.arg = arg;
        return listener;
    }

    void IBeginDrag.OnBeginDrag(PointerEvent pointer)
    {
        onBeginDrag?.Invoke(pointer);
        isDragging = true;
    }

    void IDrag.OnDrag(PointerEvent pointer) => onDrag?.Invoke(pointer);

    void IEndDrag.OnEndDrag(PointerEvent pointer)
    {
        onEndDrag?.Invoke(pointer);
        isDragging = false;
    }

    void IDrop.OnDrop(PointerEvent pointer)
    {
        onDrop?.Invoke(pointer);
        isDragging = false;
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (!isDragging) onClick?.Invoke(pointer);
    }
}

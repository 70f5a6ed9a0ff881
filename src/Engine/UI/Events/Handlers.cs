namespace Engine.UI;

// What a component on a UI object can take part in. An event goes to the nearest object, from the one under the pointer
// upwards, that has an active component for it, and there to all such components in their order.

public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent pointer);
}

public interface IPointerExit
{
    void OnPointerExit(PointerEvent pointer);
}

public interface IPointerDown
{
    void OnPointerDown(PointerEvent pointer);
}

/// <summary>Comes to the object that took the press, wherever the pointer is released.</summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEvent pointer);
}

/// <summary>Pressed and released on the same object, and not dragged away by another one in between.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent pointer);
}

/// <summary>Pressed on something that can be dragged; a drag may or may not follow.</summary>
public interface IPotentialDrag
{
    void OnPotentialDrag(PointerEvent pointer);
}

/// <summary>Only for objects that also take <see cref="IDrag"/>.</summary>
public interface IBeginDrag
{
    void OnBeginDrag(PointerEvent pointer);
}

public interface IDrag
{
    void OnDrag(PointerEvent pointer);
}

public interface IEndDrag
{
    void OnEndDrag(PointerEvent pointer);
}

/// <summary>Something was dragged onto this object and let go.</summary>
public interface IDrop
{
    void OnDrop(PointerEvent pointer);
}

public interface IScroll
{
    void OnScroll(PointerEvent pointer);
}

public interface ISelect
{
    void OnSelect(UIEvent data);
}

public interface IDeselect
{
    void OnDeselect(UIEvent data);
}

/// <summary>Every frame while the object is selected, before the keys' other events.</summary>
public interface IUpdateSelected
{
    void OnUpdateSelected(UIEvent data);
}

/// <summary>An arrow key while the object is selected.</summary>
public interface IMove
{
    void OnMove(MoveEvent data);
}

/// <summary>Enter while the object is selected.</summary>
public interface ISubmit
{
    void OnSubmit(UIEvent data);
}

/// <summary>
/// A press on an object in the world that has a collider, whatever widgets lie over it: ask
/// <see cref="EventSystem.IsPointerOverUI"/> where that matters.
/// </summary>
public interface IModelPress
{
    void OnModelPress(PointerEvent pointer);

    /// <summary>The pointer was released, wherever it is by then.</summary>
    void OnModelRelease(PointerEvent pointer);
}

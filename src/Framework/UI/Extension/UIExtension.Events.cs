using Engine.UI;

namespace GameFramework;

// Callbacks. An object has one for each kind of pointer event: a new one takes its place. Buttons and widgets with a value
// keep all that were added.
public static partial class UIExtension
{
    public static void AddClick(this SceneObject obj, Action action) => EventListener.Get(obj).onClick = _ => action();

    /// <param name="argument">Given to the action at each click.</param>
    public static void AddClick<T>(this SceneObject obj, Action<T> action, T argument) => EventListener.Get(obj).onClick = _ => action(argument);

    public static void AddClick<T1, T2>(this SceneObject obj, Action<T1, T2> action, T1 first, T2 second) =>
        EventListener.Get(obj).onClick = _ => action(first, second);

    /// <inheritdoc cref="AddClick{T}(SceneObject, Action{T}, T)"/>
    public static void AddClick(this SceneObject obj, PointerDataArgDelegate action, object? arg = null) =>
        EventListener.Get(obj).onClick = pointer => action(arg, pointer);

    public static void AddClick(this Component component, Action action) => component.Object.AddClick(action);

    /// <inheritdoc cref="AddClick{T}(SceneObject, Action{T}, T)"/>
    public static void AddClick<T>(this Component component, Action<T> action, T argument) => component.Object.AddClick(action, argument);

    public static void AddClick<T1, T2>(this Component component, Action<T1, T2> action, T1 first, T2 second) =>
        component.Object.AddClick(action, first, second);

    /// <inheritdoc cref="AddClick{T}(SceneObject, Action{T}, T)"/>
    public static void AddClick(this Component component, PointerDataArgDelegate action, object? arg = null) => component.Object.AddClick(action, arg);

    /// <summary>Adds an action to a button. Once it is done the whole game hears of the click.</summary>
    public static void AddClick(this Button btn, Action action) => btn.Clicked.Add(() =>
    {
        action();
        MsgDispatcher.SendMessage(GlobalEventType.GF_UIButtonClick, btn);
    });

    public static void AddEnter(this SceneObject obj, Action action) => EventListener.Get(obj).onEnter = _ => action();

    public static void AddEnter(this Component component, Action action) => component.Object.AddEnter(action);

    public static void AddExit(this SceneObject obj, Action action) => EventListener.Get(obj).onExit = _ => action();

    public static void AddExit(this Component component, Action action) => component.Object.AddExit(action);

    public static void AddDown(this SceneObject obj, Action action) => EventListener.Get(obj).onDown = _ => action();

    public static void AddUp(this SceneObject obj, Action action) => EventListener.Get(obj).onUp = _ => action();

    public static void AddDragEnd(this SceneObject obj, Action action) => DragEventListener.Get(obj).onEndDrag = _ => action();

    /// <param name="action">Gets the number of the option.</param>
    public static void AddChange(this Dropdown dropdown, Action<int> action) => dropdown.Changed.Add(action);

    public static void AddChange(this Toggle toogle, Action<bool, Toggle> action) => toogle.Changed.Add(isOn => action(isOn, toogle));

    /// <param name="action">Gets how far it is scrolled: from (0, 0) at the lower left to (1, 1).</param>
    public static void AddChange(this ScrollArea scroll, Action<Vector2> action) => scroll.Changed.Add(action);

    public static void AddChange(this Slider slider, Action<float> action) => slider.Changed.Add(action);

    public static void AddChange(this InputField input, Action<string> action) => input.Changed.Add(action);
}

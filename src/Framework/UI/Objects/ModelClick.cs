using Engine.UI;

namespace GameFramework;

/// <summary>Tells of presses on a model. It needs a collider on the same object.</summary>
public class ModelClick : Behaviour, IModelPress
{
    /// <summary>Whether presses on the user interface before the model do not count.</summary>
    public bool needCheck = true;

    public Signal pressEvent { get; } = new();

    void IModelPress.OnModelPress(PointerEvent pointer) => HandleClick();

    void IModelPress.OnModelRelease(PointerEvent pointer) { }

    protected virtual void HandleClick()
    {
        if (!ShouldCheckUI() || !Game.Events.IsPointerOverUI) pressEvent.Send();
    }

    protected virtual bool ShouldCheckUI() => needCheck;
}

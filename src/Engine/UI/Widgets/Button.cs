namespace Engine.UI;

/// <summary>Does something when it is clicked, or when Enter is pressed while it is selected.</summary>
public class Button : Selectable, IPointerClick, ISubmit
{
    public Signal Clicked { get; } = new();

    public virtual void OnPointerClick(PointerEvent pointer) => Click();

    public virtual void OnSubmit(UIEvent data) => Click();

    /// <summary>Tells the listeners, if the button can be used.</summary>
    public void Click()
    {
        if (IsUsable) Clicked.Send();
    }
}

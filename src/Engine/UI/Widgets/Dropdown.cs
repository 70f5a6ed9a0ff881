namespace Engine.UI;

/// <summary>Shows one of several texts, and all of them to choose from when it is clicked.</summary>
public class Dropdown : Selectable, IPointerClick, ISubmit
{
    /// <summary>Told the number of the option that was chosen, also by code.</summary>
    public Signal<int> Changed { get; } = new();

    public List<string> Options { get; set; } = [];

    /// <summary>The number of the chosen option.</summary>
    public int Value { get; set; }

    /// <summary>Shows the chosen option.</summary>
    public Label? Caption { get; set; }

    /// <summary>
    /// The list, an inactive object. Its first toggle is copied for each option, and the first label below that shows the text.
    /// </summary>
    public SceneObject? Template { get; set; }

    public bool IsOpen => false;

    public virtual void OnPointerClick(PointerEvent pointer) { }

    public virtual void OnSubmit(UIEvent data) { }

    public void Open() { }

    public void Close() { }
}

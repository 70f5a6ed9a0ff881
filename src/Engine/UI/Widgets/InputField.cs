namespace Engine.UI;

/// <summary>A line of text, or several, that the player writes.</summary>
public class InputField : Selectable, IPointerClick, IPotentialDrag, IDrag, ISelect, IDeselect, IUpdateSelected
{
    private string text = "";

    /// <summary>Told the text after every change, also of one made by code.</summary>
    public Signal<string> Changed { get; } = new();

    /// <summary>Told the text when the player ends writing.</summary>
    public Signal<string> Ended { get; } = new();

    /// <summary>Shows the text.</summary>
    public Label? Label { get; set; }

    /// <summary>Shown while there is no text.</summary>
    public Graphic? Placeholder { get; set; }

    public string Text
    {
        get => text;
        set => text = value ?? "";
    }

    /// <summary>The most characters that it takes; 0 for any number.</summary>
    public int MaxLength { get; set; }

    public bool HasLines { get; set; }

    /// <summary>Whether the player is writing in it.</summary>
    public bool IsWriting => false;

    /// <summary>The place in the text before which the next letter goes.</summary>
    [NotCopied]
    public int Caret { get; set; }

    /// <summary>The other end of the selection; the caret where nothing is selected.</summary>
    [NotCopied]
    public int Anchor { get; set; }

    public virtual void OnPointerClick(PointerEvent pointer) { }

    public virtual void OnPotentialDrag(PointerEvent pointer) { }

    public virtual void OnDrag(PointerEvent pointer) { }

    public virtual void OnSelect(UIEvent data) { }

    public virtual void OnDeselect(UIEvent data) { }

    public virtual void OnUpdateSelected(UIEvent data) { }
}

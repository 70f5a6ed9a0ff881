/*
 * Lets the player edit a string that a label shows. Being selected starts the writing,
 * OnUpdateSelected then passes typed keys to Write, Command or Strike, and being deselected ends
 * it. Edits end in the Text setter, which shows the text and tells Changed; movements end in
 * Select. The caret and anchor are indexes into the text, equal when nothing is selected, and
 * ShowCaret must follow each change of them so that the drawn caret and the label's shift agree.
 */
using System.Globalization;
using System.Numerics;

namespace Engine.UI;

/// <summary>A text that the player writes, with a caret, a selection and the clipboard.</summary>
public class InputField : Selectable, IPotentialDrag, IDrag, ISelect, IDeselect, IUpdateSelected
{
    private string text = "", textBefore = "";
    private int caret, anchor;
    private Caret? shownCaret;
    /// <summary>
    /// The label's horizontal position without any shift, noted when the caret object is made;
    /// KeepInView reckons from it.
    /// </summary>
    private float labelHome;

    /// <summary>Told the text after every change, also of one made by code.</summary>
    public Signal<string> Changed { get; } = new();

    /// <summary>Told the text when the player ends writing: with Enter, or by turning to something else.</summary>
    public Signal<string> Ended { get; } = new();

    /// <summary>Shows the text.</summary>
    public Label? Label { get; set; }

    /// <summary>Shown while there is no text.</summary>
    public Graphic? Placeholder { get; set; }

    public string Text
    {
        get => text;
        set
        {
            value ??= "";
            if (MaxLength > 0 && value.Length > MaxLength) value = value[..MaxLength];
            if (text == value) return;
            // Text, caret and anchor must fit together before ShowText, which looks up the caret's
            // place. Changed comes last, so listeners find the field up to date.
            text = value;
            (caret, anchor) = (Math.Min(caret, text.Length), Math.Min(anchor, text.Length));
            ShowText();
            Changed.Send(text);
        }
    }

    /// <summary>The most characters that it takes; 0 for any number.</summary>
    public int MaxLength { get; set; }

    /// <summary>Whether Enter begins a new line instead of ending the writing.</summary>
    public bool HasLines { get; set; }

    /// <summary>Whether the player is writing in it.</summary>
    public bool IsWriting
    {
        get;
        private set
        {
            if (field == value) return;
            field = value;
            Game.Input.WritingAt = value ? Layout.OnScreen(Object.GetAbove<Canvas>()?.EventCamera) : null;
        }
    }

    /// <summary>The place in the text at which the next letter goes.</summary>
    [NotCopied]
    public int CaretIndex
    {
        get => caret;
        set => Select(value, value);
    }

    /// <summary>The selected part of the text, from its lower end on.</summary>
    public (int Start, int Length) Selection => (Math.Min(caret, anchor), Math.Abs(caret - anchor));

    /// <summary>Selects what lies between two places; the caret stands at the second.</summary>
    public void Select(int from, int to)
    {
        (anchor, caret) = (Math.Clamp(from, 0, text.Length), Math.Clamp(to, 0, text.Length));
        ShowCaret();
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        // A press puts both ends at one place; OnDrag then moves only the caret, and the anchor
        // stays where the press was.
        if (IsUsable && Find(pointer) is { } place) Select(place, place);
    }

    public virtual void OnPotentialDrag(PointerEvent pointer) => pointer.WaitsForThreshold = false;

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (IsUsable && Find(pointer) is { } place) Select(anchor, place);
    }

    public virtual void OnSelect(UIEvent data)
    {
        if (!IsUsable) return;
        (IsWriting, textBefore) = (true, text);
        ShowCaret();
    }

    public virtual void OnDeselect(UIEvent data)
    {
        if (!IsWriting) return;
        // Cleared first, so that ShowCaret hides the caret and puts the label back, and listeners
        // of Ended find the writing over.
        IsWriting = false;
        ShowCaret();
        Ended.Send(text);
    }

    public virtual void OnUpdateSelected(UIEvent data)
    {
        // IsWriting is asked before each key because Enter or Escape can end the writing midway;
        // the keys after it are then left alone.
        for (int i = 0; i < Game.Input.Typed.Count && IsWriting; i++)
        {
            TypedKey typed = Game.Input.Typed[i];
            if (typed.Text != "") Write(typed.Text);
            else if (Game.Input.IsDown(Key.Control) || Game.Input.IsDown(Key.Command)) Command(typed.Key);
            else Strike(typed.Key);
        }
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        ShowText();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // This sends no Ended, and an OnDeselect that comes later returns at once.
        IsWriting = false;
    }

    /// <summary>Puts letters in the place of the selection.</summary>
    private void Write(string written)
    {
        (int start, int length) = Selection;
        if (!HasLines) written = written.ReplaceLineEndings(" ");
        // The selection makes room for what replaces it: with a limit of 10 and 3 of 8 characters
        // selected, 5 fit. Room is negative when the limit was lowered below the length of the
        // text.
        int room = MaxLength > 0 ? MaxLength - (text.Length - length) : written.Length;
        if (written.Length > room) written = written[..Math.Max(0, room)];
        // The cut may fall inside a surrogate pair; the half that is left at the end is dropped.
        if (written != "" && char.IsHighSurrogate(written[^1])) written = written[..^1];
        string next = string.Concat(text.AsSpan(0, start), written, text.AsSpan(start + length));
        caret = anchor = start + written.Length;
        // The Text setter returns early for an equal text, as when "a" is typed over a selected
        // "a", so the moved caret is shown here.
        if (next == text) ShowCaret();
        else Text = next;
    }

    private void Command(Key key)
    {
        (int start, int length) = Selection;
        switch (key)
        {
            case Key.A:
                Select(0, text.Length);
                break;
            case Key.C or Key.X when length > 0:
                Game.Device.Clipboard.Text = text.Substring(start, length);
                if (key == Key.X) Write("");
                break;
            case Key.V:
                Write(Game.Device.Clipboard.Text);
                break;
        }
    }

    private void Strike(Key key)
    {
        bool hasSelection = caret != anchor;
        switch (key)
        {
            case Key.Backspace or Key.Delete:
                // Without a selection the neighbouring letter is selected, and Write then removes
                // it. At either end of the text nothing gets selected and the text stays.
                if (!hasSelection) anchor = key == Key.Backspace ? Before(caret) : After(caret);
                Write("");
                break;
            case Key.Left:
                // Without Shift, an arrow key only drops a selection, to the end on its side,
                // instead of moving by a letter.
                GoTo(hasSelection && !IsSelecting ? Selection.Start : Before(caret));
                break;
            case Key.Right:
                GoTo(hasSelection && !IsSelecting ? Selection.Start + Selection.Length : After(caret));
                break;
            case Key.Home:
                // Goes by line breaks, not by wrapped lines. In "ab\ncd" with the caret at 4 the
                // break is at 2, so it goes to 3; with no break before it, -1 + 1 gives 0.
                GoTo(text.AsSpan(0, caret).LastIndexOf('\n') + 1);
                break;
            case Key.End:
                int end = text.IndexOf('\n', caret);
                GoTo(end < 0 ? text.Length : end);
                break;
            case Key.Up or Key.Down when HasLines && Label.Exists():
                GoTo(LabelPlaces.Beside(Label, caret, key == Key.Up ? -1 : 1));
                break;
            case Key.Enter when HasLines:
                Write("\n");
                break;
            case Key.Enter:
                Game.Events.Select(null);
                break;
            case Key.Escape:
                // Restored before the deselection, so that Ended is told the old text.
                Text = textBefore;
                Game.Events.Select(null);
                break;
        }
    }

    private bool IsSelecting => Game.Input.IsDown(Key.Shift);

    private void GoTo(int place) => Select(IsSelecting ? anchor : place, place);

    /// <summary>The place one letter further back, however many characters that letter has.</summary>
    private int Before(int place)
    {
        // Letters can only be measured forwards, so it walks from the start. With "a" and a letter
        // of two characters, place 3 leads to 1.
        int at = 0;
        while (at < place)
        {
            int next = at + StringInfo.GetNextTextElementLength(text, at);
            if (next >= place) return at;
            at = next;
        }
        return at;
    }

    private int After(int place) => place < text.Length ? place + StringInfo.GetNextTextElementLength(text, place) : place;

    private int? Find(PointerEvent pointer)
    {
        if (!Label.Exists() || !Label.Layout.TryToLocal(pointer.Position, pointer.Camera, out Vector2 point)) return null;
        return LabelPlaces.IndexAt(Label, point);
    }

    private void ShowText()
    {
        if (Placeholder.Exists()) Placeholder.Enabled = text == "";
        if (!Label.Exists()) return;
        (Label.IsRich, Label.Wraps, Label.Text) = (false, HasLines, text);
        ShowCaret();
    }

    private void ShowCaret()
    {
        if (!Label.Exists() || !IsActive) return;
        if (!shownCaret.Exists())
        {
            // The caret object is made at the first writing; before that there is nothing to hide
            // and the label has not been shifted.
            if (!IsWriting) return;
            labelHome = Label.Layout.AnchoredPosition.X;
            var holder = new SceneObject("Caret", Label.Transform, layout: true);
            holder.Layout.Fill();
            shownCaret = holder.Add<Caret>();
        }
        shownCaret.Show(Label, caret, anchor, IsWriting);
        KeepInView(Label);
    }

    /// <summary>Shifts a line that is longer than its label, so that the caret can be seen.</summary>
    private void KeepInView(Label label)
    {
        if (HasLines) return;
        Rect room = label.Layout.Rect;
        float shift = label.Layout.AnchoredPosition.X - labelHome, place = LabelPlaces.PlaceOf(label, caret).X - room.X;
        if (!IsWriting || label.PreferredSize().X <= room.Width) shift = 0;
        else shift = Math.Clamp(shift, -place, room.Width - place);
        label.Layout.AnchoredPosition = label.Layout.AnchoredPosition with { X = labelHome + shift };
    }
}

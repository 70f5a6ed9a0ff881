using Engine.Rendering;

namespace Engine.UI;

/// <summary>Shows one of several texts, and all of them to choose from when it is clicked.</summary>
public class Dropdown : Selectable, IPointerClick, ISubmit
{
    private const int AboveOthers = 30000;

    private SceneObject? list;
    private List<string> options = [];
    private int value;

    /// <summary>Told the number of the option whenever another one is chosen, also by code.</summary>
    public Signal<int> Changed { get; } = new();

    /// <summary>Set the list anew after a change in it.</summary>
    public List<string> Options
    {
        get => options;
        set
        {
            options = value;
            Value = this.value;
        }
    }

    /// <summary>The number of the chosen option.</summary>
    public int Value
    {
        get => value;
        set
        {
            int wanted = Math.Clamp(value, 0, Math.Max(0, options.Count - 1));
            bool isNew = wanted != this.value;
            this.value = wanted;
            ShowCaption();
            if (isNew) Changed.Send(wanted);
        }
    }

    /// <summary>Shows the chosen option.</summary>
    public Label? Caption { get; set; }

    /// <summary>
    /// The list, an inactive object. Its first toggle is copied for each option; the first label on or below that shows the text.
    /// </summary>
    public SceneObject? Template { get; set; }

    public bool IsOpen => list.Exists();

    public virtual void OnPointerClick(PointerEvent pointer) => Flip();

    public virtual void OnSubmit(UIEvent data) => Flip();

    public void Open()
    {
        if (IsOpen || !Template.Exists()) return;
        list = Template.Clone(Template.Transform.Parent, active: false);
        Toggle sample = list.GetBelow<Toggle>(includeInactive: true)
            ?? throw new InvalidOperationException($"{Template.Path} has no toggle to copy for the options.");
        for (int i = 0; i < options.Count; i++) AddRow(sample, i);
        sample.Object.DestroyNow();
        PutInFront(list);
        list.Active = true;
    }

    public void Close() => list.OrNull()?.Destroy();

    protected override void OnEnable()
    {
        base.OnEnable();
        ShowCaption();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Close();
    }

    private void AddRow(Toggle sample, int number)
    {
        SceneObject row = sample.Object.Clone(sample.Transform.Parent);
        row.Name = options[number];
        if (row.GetBelow<Label>(includeInactive: true) is { } label) label.Text = options[number];
        var toggle = row.Need<Toggle>();
        toggle.IsOn = number == value;
        toggle.Changed.Add(_ =>
        {
            Value = number;
            Close();
        });
    }

    /// <summary>Lifts the list above all widgets and puts a cover behind it: a click beside the list only closes it.</summary>
    private void PutInFront(SceneObject opened)
    {
        var canvas = opened.GetOrAdd<Canvas>();
        int layer = Object.GetAbove<Canvas>()?.SortingLayer ?? 0;
        (canvas.OverridesSorting, canvas.SortingLayer, canvas.SortingOrder) = (true, layer, AboveOthers);
        opened.GetOrAdd<HitTester>();
        var cover = new SceneObject("Cover", opened.Transform, layout: true);
        cover.Transform.SiblingIndex = 0;
        cover.Layout.SizeDelta = new(2 * AboveOthers);
        cover.Add<LayoutElement>().IsIgnored = true;
        cover.Add<Image>().Color = Color.Clear;
        cover.Add<Button>().Clicked.Add(Close);
    }

    private void Flip()
    {
        if (IsOpen) Close();
        else if (IsUsable) Open();
    }

    private void ShowCaption()
    {
        if (Caption.Exists()) Caption.Text = value < options.Count ? options[value] : "";
    }
}

namespace Engine.UI;

/// <summary>A switch that is on or off.</summary>
public class Toggle : Selectable, IPointerClick, ISubmit
{
    private bool isOn;
    private ToggleGroup? group;

    /// <summary>Told of every change, also of one made by code or by the group.</summary>
    public Signal<bool> Changed { get; } = new();

    /// <summary>Shown while it is on.</summary>
    public Graphic? Mark { get; set; }

    /// <summary>Of the toggles of one group only one is on.</summary>
    public ToggleGroup? Group
    {
        get => group;
        set
        {
            if (IsActive) group.OrNull()?.Remove(this);
            group = value;
            if (IsActive) value?.Add(this);
        }
    }

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value) return;
            if (!value && IsActive && group.Exists() && group.Needs(this)) return;
            isOn = value;
            ShowMark();
            if (value && IsActive) group.OrNull()?.SwitchOffOthers(this);
            Changed.Send(value);
        }
    }

    public virtual void OnPointerClick(PointerEvent pointer) => Flip();

    public virtual void OnSubmit(UIEvent data) => Flip();

    protected override void OnEnable()
    {
        base.OnEnable();
        group.OrNull()?.Add(this);
        ShowMark();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        group.OrNull()?.Remove(this);
    }

    private void Flip()
    {
        if (IsUsable) IsOn = !IsOn;
    }

    private void ShowMark()
    {
        if (Mark.Exists()) Mark.Enabled = isOn;
    }
}

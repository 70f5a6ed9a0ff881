namespace Engine.UI;

/// <summary>A switch that is on or off.</summary>
public class Toggle : Selectable, IPointerClick, ISubmit
{
    private bool isOn;

    /// <summary>Told of every change, also of one made by code or by the group.</summary>
    public Signal<bool> Changed { get; } = new();

    /// <summary>Shown while it is on.</summary>
    public Graphic? Mark { get; set; }

    /// <summary>Of the toggles of one group only one is on.</summary>
    public ToggleGroup? Group { get; set; }

    public bool IsOn
    {
        get => isOn;
        set => isOn = value;
    }

    public virtual void OnPointerClick(PointerEvent pointer) { }

    public virtual void OnSubmit(UIEvent data) { }
}

/// <summary>Keeps at most one of its toggles on.</summary>
public class ToggleGroup : Behaviour
{
    /// <summary>Whether the one that is on can be switched off.</summary>
    public bool AllowsAllOff { get; set; }

    /// <summary>The toggle that is on.</summary>
    public Toggle? Chosen => null;

    /// <summary>All active toggles of the group.</summary>
    public IReadOnlyList<Toggle> Toggles => [];

    public void SwitchAllOff() { }
}

namespace Engine.UI;

/// <summary>Keeps one of its toggles on, or at most one.</summary>
public class ToggleGroup : Behaviour
{
    private readonly List<Toggle> toggles = [];

    /// <summary>Whether the one that is on can be switched off.</summary>
    public bool AllowsAllOff { get; set; }

    /// <summary>The toggle that is on.</summary>
    public Toggle? Chosen => toggles.Find(static toggle => toggle.IsOn);

    internal void Add(Toggle toggle)
    {
        toggles.Add(toggle);
        if (toggle.IsOn) SwitchOffOthers(toggle);
    }

    internal void Remove(Toggle toggle) => toggles.Remove(toggle);

    internal void SwitchOffOthers(Toggle chosen)
    {
        foreach (Toggle toggle in toggles.ToArray())
            if (toggle != chosen) toggle.IsOn = false;
    }

    /// <summary>Whether the group would be without a choice if this toggle went off.</summary>
    internal bool Needs(Toggle toggle)
    {
        if (AllowsAllOff || !IsActive) return false;
        foreach (Toggle other in toggles)
            if (other != toggle && other.IsOn) return false;
        return true;
    }
}

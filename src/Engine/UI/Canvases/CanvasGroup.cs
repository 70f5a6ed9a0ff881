namespace Engine.UI;

/// <summary>Fades or switches off everything on its object and below. Groups within groups add up.</summary>
public sealed class CanvasGroup : Behaviour
{
    private bool interactable = true;

    /// <summary>Multiplied into the alpha of all graphics.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Whether widgets can be used.</summary>
    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value) return;
            interactable = value;
            if (Object != null) TellWidgets();
        }
    }

    /// <summary>Whether graphics take hits; when not, the pointer reaches what lies behind them.</summary>
    public bool TakesHits { get; set; } = true;

    /// <summary>The group around this one.</summary>
    internal CanvasGroup? Above { get; set; }

    internal float TotalAlpha => Above == null ? Alpha : Alpha * Above.TotalAlpha;

    private protected override void Activated()
    {
        base.Activated();
        Game.Canvases.Restructure();
        if (!interactable) TellWidgets();
    }

    private protected override void Deactivated()
    {
        base.Deactivated();
        Game.Canvases.Restructure();
        if (!interactable) TellWidgets();
    }

    private void TellWidgets()
    {
        foreach (Selectable widget in Object.GetAllBelow<Selectable>()) widget.ShowState();
    }
}

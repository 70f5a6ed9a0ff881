namespace Engine.UI;

/// <summary>Fades or switches off everything on its object and below. Groups within groups add up.</summary>
public sealed class CanvasGroup : Component
{
    /// <summary>Multiplied into the alpha of all graphics.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Whether widgets can be used.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Whether graphics take hits; when not, the pointer reaches what lies behind them.</summary>
    public bool TakesHits { get; set; } = true;
}

using Engine.UI;

namespace GameFramework;

/// <summary>Tells whether a point of the screen belongs to the user interface.</summary>
public sealed class ClickIsOverUI
{
    private static readonly PerGame<ClickIsOverUI> instance = new(static () => new());

    private readonly List<PointerHit> hits = [];

    public static ClickIsOverUI Instance => instance.Value;

    /// <summary>Whether a widget takes the point; every point belongs to the user interface while its events are switched off.</summary>
    public bool IsPointerOverUIObject(float x, float y) => IsHit(null, x, y);

    /// <summary>Whether a widget of one canvas takes it.</summary>
    /// <inheritdoc cref="IsPointerOverUIObject(float, float)"/>
    public bool IsPointerOverUIObject(Canvas canvas, float x, float y) => IsHit(canvas, x, y);

    private bool IsHit(Canvas? canvas, float x, float y)
    {
        if (!Host.Events.Enabled) return true;
        Host.Events.FindHits(new(x, y), hits);
        foreach (PointerHit hit in hits)
            if (canvas == null || hit.Canvas == canvas) return true;
        return false;
    }
}

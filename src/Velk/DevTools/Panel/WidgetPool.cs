namespace NewVelk;

/// <summary>Widgets of one kind in one place. Those that a page needs no more serve the next one.</summary>
/// <param name="pattern">What each is a copy of.</param>
internal sealed class WidgetPool<T>(SceneObject pattern, Transform parent) where T : Component
{
    private readonly List<SceneObject> widgets = [];
    private int used;

    /// <summary>Shows one more, below or beside those that were taken before.</summary>
    public T Take()
    {
        if (used == widgets.Count) widgets.Add(pattern.Clone(parent));
        SceneObject next = widgets[used++];
        next.Active = true;
        next.Transform.MoveToLast();
        return next.GetBelow<T>(includeInactive: true)!;
    }

    public void HideAll()
    {
        foreach (SceneObject widget in widgets) widget.Active = false;
        used = 0;
    }
}

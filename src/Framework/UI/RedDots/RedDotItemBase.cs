namespace GameFramework;

/// <summary>A red dot: shown as long as a trigger of one of its types says so.</summary>
public abstract class RedDotItemBase : Behaviour
{
    /// <summary>The types that it stands for.</summary>
    protected internal int[]? redDotTypes;

    private bool isShow;

    /// <summary>Asks the triggers, and shows or hides the dot in any case.</summary>
    public void CheckRedDot() => Show(GameFrameEntry.GetModule<RedDotModule>().Check(redDotTypes, null));

    /// <summary>Shows or hides the dot if that is a change.</summary>
    internal void Update(bool show)
    {
        if (show != isShow) Show(show);
    }

    protected override void OnWake()
    {
        SaveRedDotTyoes();
        GameFrameEntry.GetModule<RedDotModule>().Register(redDotTypes, this);
    }

    protected override void OnStart() => CheckRedDot();

    protected override void OnDestroy() => GameFrameEntry.HaveModule<RedDotModule>()?.Unregister(this);

    /// <summary>Fills <see cref="redDotTypes"/>.</summary>
    protected abstract void SaveRedDotTyoes();

    protected abstract void RefreshRedDot(bool show);

    private void Show(bool show)
    {
        RefreshRedDot(show);
        isShow = show;
    }
}

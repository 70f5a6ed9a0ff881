using System.Collections;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>Shows short texts that rise and go. Several at once come one after the other.</summary>
public sealed class ComPopTextUI : BaseUI
{
    /// <summary>Game seconds between the texts of a burst.</summary>
    private const float Pause = 2;

    private readonly List<PopTextItem> items = [];

    /// <summary>What was to be shown before the screen stood.</summary>
    private readonly List<(string Text, Color Color)> early = [];

    private SceneObject template = null!;
    private float nextDelay;

    public ComPopTextUI() => UINode = EUINode.UIStory;

    public void ShowPopItem(string text, Color color)
    {
        if (!gameObject.Exists())
        {
            early.Add((text, color));
            return;
        }
        UpdateManager.Instance.StartRoutine(ColdDown(nextDelay, () => Show(text, color)));
        nextDelay += Pause;
    }

    /// <summary>Does something later; what comes next need not wait then.</summary>
    public IEnumerator ColdDown(float waitTime, Action action)
    {
        yield return Wait.Seconds(waitTime);
        if (!gameObject.Exists()) yield break;
        action();
        nextDelay = 0;
    }

    public override void Dispose()
    {
        foreach (PopTextItem item in items) item.Clear();
        base.Dispose();
    }

    protected override void InitializeComponent() => template = Get("TxtItem");

    protected override void OnBound()
    {
        template.Active = false;
        ShowPopItem(GetArg<string>(0)!, GetArg<Color>(1));
        foreach ((string text, Color color) in early) ShowPopItem(text, color);
    }

    private void Show(string text, Color color)
    {
        PopTextItem? free = items.Find(static item => !item.IsActive);
        if (free == null) items.Add(free = new(template.Clone(transform, active: false)));
        free.Show(text, color);
    }
}

using Engine.UI;

namespace NewVelk.UI.MainMenu;

/// <summary>A line that slides in beside the table, tells of a foul or of what it brings, and goes again.</summary>
internal sealed class TipLine
{
    private const float Hidden = -300, MoveSeconds = 1;
    private const float FadeDelay = 0.5f, FadeSeconds = 1, GoneSeconds = 2, TextStays = 6, PanelStays = 7;

    /// <summary>A longer tip has two lines.</summary>
    private const float LongestLine = 610;

    private readonly Label text;
    private readonly Transform panel;
    private readonly CanvasGroup group;

    public TipLine(Label text)
    {
        (this.text, panel) = (text, text.Transform.Parent!);
        group = panel.Object.Need<CanvasGroup>();
        text.Text = "";
        group.Alpha = 0;
    }

    /// <summary>A tip that is still there goes first.</summary>
    public void Show(string tip)
    {
        Tween.KillAll(text);
        if (text.Text == "") Enter(tip);
        else Fade(0, FadeSeconds).OnDone(() => Enter(tip));
    }

    private void Enter(string tip)
    {
        text.Text = tip;
        text.Need<LayoutElement>().PreferredWidth = text.PreferredSize(LongestLine).X;
        group.Alpha = 0;
        Slide(0);
        Fade(1, FadeSeconds).SetDelay(FadeDelay).OnDone(Leave);
    }

    private void Leave()
    {
        Slide(Hidden).SetDelay(PanelStays);
        Fade(0, GoneSeconds).SetDelay(TextStays).OnDone(() => text.Text = "");
    }

    private Tween Slide(float x) => panel.MoveLocalTo(0, x, MoveSeconds).Bind(text);

    private Tween Fade(float alpha, float seconds) => group.FadeTo(alpha, seconds).Bind(text);
}

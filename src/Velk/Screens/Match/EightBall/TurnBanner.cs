using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>Says over the table whose turn it is, whenever that changes, and which balls the shooter has got.</summary>
internal sealed class TurnBanner
{
    private const float Swollen = 1.3f, SwellSeconds = 0.5f;
    private const float FadeInSeconds = 1, Stay = 6, FadeOutSeconds = 2;

    private readonly Label text;
    private readonly CanvasGroup group;
    private Player.PlayerIndex shown;
    private bool keepsGroupText;

    public TurnBanner(Label text)
    {
        (this.text, group) = (text, text.Transform.Parent!.Object.Need<CanvasGroup>());
        group.Alpha = 0;
    }

    /// <summary>Tells the group; the next turn's banner keeps it.</summary>
    public void ShowGroup(EHitBallType kind)
    {
        keepsGroupText = true;
        if (kind != EHitBallType.ENONE) text.Text = GameModule.Lang.Get(kind == EHitBallType.SolidBall ? "8Ball9" : "8Ball10");
    }

    public void ShowTurn(Player.PlayerIndex shooter)
    {
        if (!keepsGroupText)
        {
            if (shooter == shown) return;
            bool isPlayer = shooter == Player.PlayerIndex.PlayerA;
            if (isPlayer) PlayerControl.I.Vibrate();
            text.Text = GameModule.Lang.Get(isPlayer ? "8Ball1" : "8Ball2");
        }
        (keepsGroupText, shown) = (false, shooter);
        AudioControl.I.Play(AudioDefine.RoundChange);
        Play();
    }

    private void Play()
    {
        Tween.KillAll(text);
        text.Transform.ScaleTo(Swollen, SwellSeconds).Bind(text).OnDone(() => text.Transform.ScaleTo(1, SwellSeconds).Bind(text));
        group.FadeTo(1, FadeInSeconds).Bind(text).OnDone(() => group.FadeTo(0, FadeOutSeconds).SetDelay(Stay).Bind(text));
    }
}

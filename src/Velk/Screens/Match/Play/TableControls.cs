using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>
/// What a hand finds in the same place round every table: the power slider, the ruler, and the buttons for pause, cue and
/// spin. Cue and spin can only be changed between shots, the cue of a match also while the opponent plays.
/// </summary>
internal sealed class TableControls
{
    /// <summary>Screens move the row at the foot down where the screen is tall.</summary>
    private const float TallScreenDrop = 80;

    /// <summary>How far the point on the small ball goes; the large one measures it in its own size.</summary>
    private const float SpinReach = 60;

    private readonly UIObject screen;
    private readonly PowerSlider powerSlider;
    private bool isPlaying;

    public TableControls(UIObject screen, MsgListeners listeners)
    {
        this.screen = screen;
        powerSlider = screen.Get<PowerSlider>("PowerSlider");
        listeners.Add(GlobalEventType.IsPlaying, args => SetPlaying((bool)args[0]));
        listeners.Add(GlobalEventType.ShowPowerSlider, _ => powerSlider.Object.Active = true);
        listeners.Add(GlobalEventType.ChangeCue, args => ShowCue(args is [int id] ? id : CueControl.I.GetUsingCueID()));
        listeners.Add(GlobalEventType.SetSidePoint, args => ShowSpin((Vector2)args[0]));

        screen.Get<Button>("btnPause").AddClick(static () => GameModule.UI.Show<PauseUI>());
        screen.Get<Button>("btnCue").AddClick(() => BetweenShots(static () => GameModule.UI.Show<CueChangeUI>(), ConstData.GameMode == GameMode.EightBall));
        screen.Get<Button>("HitPointBtn").AddClick(() =>
        {
            if (!GuideControl.I.IsGuiding()) BetweenShots(OpenSpin);
        });
        if (ToolControl.I.IsBang()) screen.Get<LayoutRect>("BottomUI").AnchoredPosition -= new Vector2(0, TallScreenDrop);
        ShowCue(CueControl.I.GetUsingCueID());
        ShowSpin(SceneControl.I.GetSideValue());
    }

    /// <inheritdoc cref="PlayUITest.GetRulerPos"/>
    public Vector2 RulerPlace => PlaceOf(screen.Get("RulerUI").Transform, levels: 2);

    /// <inheritdoc cref="PlayUITest.GetPowerSliderPos"/>
    public Vector2 PowerSliderPlace => PlaceOf(powerSlider.Transform, levels: 2);

    /// <summary>From the middle of the screen, for something that hangs so many levels below the screen's root.</summary>
    public static Vector2 PlaceOf(Transform thing, int levels)
    {
        Vector3 place = default;
        for (Transform? at = thing; levels > 0 && at != null; at = at.Parent, levels--) place += at.LocalPosition;
        return new(place.X, place.Y);
    }

    public void HidePowerSlider() => powerSlider.Object.Active = false;

    private static void OpenSpin()
    {
        MsgDispatcher.SendMessage(GlobalEventType.HideCueAndLine, true);
        GameModule.UI.Show<SideUI>();
    }

    /// <summary>Answers a tap if the player may change something now.</summary>
    private void BetweenShots(Action answer, bool always = false)
    {
        if (isPlaying && !always) return;
        AudioControl.I.Play(AudioDefine.Click);
        answer();
    }

    private void SetPlaying(bool value)
    {
        isPlaying = value;
        powerSlider.Interactable = !value;
    }

    private void ShowCue(int id) => screen.Get<Image>("CueRoot").SetSprite($"cue-{id}-rack", "CueRacks", autoSetSize: true);

    private void ShowSpin(Vector2 point) => screen.Get<LayoutRect>("RedPoint").LocalPosition = new(point * SpinReach, 0);
}

using System.Collections;
using Engine.UI;
using GameFramework;
using UlmFramework.UI;

namespace NewVelk.UI.MainMenu;

/// <summary>
/// Shows the lessons: all goes dark but the one thing to touch, a glove shows how, and a few words say why. What the player
/// does there moves the lesson on; see <see cref="GuideControl"/>.
/// </summary>
public sealed class GuideUI : BaseUI
{
    /// <summary>Opened with this number, it only says that the cue ball can be placed.</summary>
    public const int PlacingTip = 3;

    private const float Delay = 1;

    /// <summary>Gloves lie over everything.</summary>
    private const int FingerOrder = 999;

    /// <summary>Words stand in the half of the screen in which there is nothing to touch.</summary>
    private const float UpperHalf = 150, LowTip = -200, HighTip = 400;

    private static readonly Vector2 SliderHole = new(120, 980);

    private int fingerEffect;

    public GuideUI() => UINode = EUINode.UITip;

    internal MsgListeners Listeners { get; } = [];

    /// <summary>The screen around the table.</summary>
    internal static PlayUITest Table => ProcessControl.I.GetPlayUI()!;

    private GuideRaycastMask Mask => Get<GuideRaycastMask>("Mask");

    /// <summary>Until then the player can only look.</summary>
    internal void LetTouch() => Get("UIMask").Active = false;

    /// <summary>Says something on the panel for tips.</summary>
    internal void Say(string key)
    {
        Get<Label>("Tips").Text = GameModule.Lang.Get(key);
        Get("BG").Active = true;
    }

    /// <summary>Keeps the tip away from what it speaks of.</summary>
    /// <param name="y">Where that is, from the middle of the screen.</param>
    internal void KeepTipFrom(float y)
    {
        Transform tip = Get("BG").Transform;
        tip.LocalPosition = tip.LocalPosition with { Y = y > UpperHalf ? LowTip : HighTip };
    }

    /// <summary>Darkens everything but a place, which may move.</summary>
    /// <param name="rim">See <see cref="GuideRaycastMask.Rim"/>.</param>
    internal void Light(Func<Vector2> place, Vector2 size, bool isRound = false, float rim = 0)
    {
        GuideRaycastMask mask = Mask;
        mask.Rect!.Object.Need<Follower>().Place = place;
        (mask.Rect!.SizeDelta, mask.IsRound, mask.Rim) = (size, isRound, rim);
        mask.Object.Active = true;
    }

    /// <summary>Shows with a glove what to do at a place, which may move.</summary>
    internal void PointAt(Func<Vector2> place, int effect)
    {
        DropFinger();
        Follower finger = Get<Follower>("Finger");
        finger.Place = place;
        fingerEffect = GameModule.Effect.Show(effect, Vector3.Zero, finger.Transform, Host.SortingLayers[nameof(EUINode.UITip)], FingerOrder);
    }

    /// <summary>Plays steps that end with this screen.</summary>
    internal void Play(IEnumerator steps)
    {
        UpdateManager.Instance.StartRoutine(UntilClosed());

        IEnumerator UntilClosed()
        {
            while (!m_isDispose && steps.MoveNext()) yield return steps.Current;
        }
    }

    public override void Dispose()
    {
        Listeners.Remove();
        DropFinger();
        base.Dispose();
    }

    protected override void OnBound()
    {
        Listeners.Add(GlobalEventType.GuideHit, _ => ShowPower());
        Listeners.Add(GlobalEventType.MaskClear, _ => Clear());
        if (GetArg<int>() == PlacingTip) ShowPlacing();
        else Play(Begin());
    }

    private IEnumerator Begin()
    {
        ToolControl.I.CloseMask();
        while (Table is not BaseUI { gameObject.IsDestroyed: false }) yield return Wait.EndOfFrame;
        if (GuideControl.I.GetGuideStep() == GuideStep.Turn)
        {
            Play(new RulerLesson(this).Show());
            yield break;
        }
        yield return Wait.Seconds(Delay);
        LetTouch();
        switch (GuideControl.I.GetGuideStep())
        {
            case GuideStep.FindBall: new BallLesson(this, Get<Image>("Halo_Guide2"), Get("HaloFinger")).Begin(); break;
            case GuideStep.EatBall: new EaterLesson(this).Begin(); break;
        }
    }

    /// <summary>The cue ball lies free: there is nothing to darken.</summary>
    private void ShowPlacing()
    {
        ToolControl.I.CloseMask();
        LetTouch();
        if (SceneControl.I.GetWhiteBall() is { } ball) KeepTipFrom(OnCanvas.PlaceOf(ball.Transform.Position).Y);
        Say("GuideUI.Guide_3");
    }

    /// <summary>The cue points well: now the player has to shoot.</summary>
    private void ShowPower()
    {
        Say("GuideUI.Hit");
        Light(Table.GetPowerSliderPos, SliderHole);
        PointAt(Table.GetPowerSliderPos, EffectDefine.GuidePower);
    }

    /// <summary>The player does what he was shown, and needs to see the table.</summary>
    private void Clear()
    {
        DropFinger();
        foreach (string part in (string[])["BG", "Mask", "Halo_Guide2"]) Get(part).Active = false;
    }

    private void DropFinger()
    {
        if (fingerEffect != 0) GameModule.Effect.Close(fingerEffect);
        fingerEffect = 0;
    }
}

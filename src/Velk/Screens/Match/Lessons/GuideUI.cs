using System.Collections;
using Engine.UI;
using GameFramework;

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

    private LayoutRect finger = null!;
    private int fingerEffect;

    public GuideUI() => UINode = EUINode.UITip;

    internal MsgListeners Listeners { get; } = [];

    /// <summary>The screen around the table.</summary>
    internal static PlayUITest Table => ProcessControl.I.GetPlayUI()!;

    private GuideRaycastMask Mask => Get<GuideRaycastMask>("Mask");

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

    /// <summary>Darkens everything but a place.</summary>
    /// <param name="rim">See <see cref="GuideRaycastMask.Rim"/>.</param>
    internal void Light(Vector2 place, Vector2 size, bool isRound = false, float rim = 0)
    {
        GuideRaycastMask mask = Mask;
        (mask.Rect!.AnchoredPosition, mask.Rect.SizeDelta, mask.IsRound, mask.Rim) = (place, size, isRound, rim);
        mask.Object.Active = true;
    }

    /// <summary>Shows with a glove what to do at a place.</summary>
    internal void PointAt(Vector2 place, int effect)
    {
        DropFinger();
        finger.AnchoredPosition = place;
        fingerEffect = GameModule.Effect.Show(effect, Vector3.Zero, finger, Host.SortingLayers[nameof(EUINode.UITip)], FingerOrder);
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
        finger = Get<LayoutRect>("Finger");
        Listeners.Add(GlobalEventType.GuideHit, _ => ShowPower());
        Listeners.Add(GlobalEventType.MaskClear, _ => Clear());
        if (GetArg<int>() == PlacingTip) ShowPlacing();
        else Play(Begin());
    }

    private IEnumerator Begin()
    {
        ToolControl.I.CloseMask();
        while (Table is not BaseUI { gameObject.IsDestroyed: false }) yield return Wait.EndOfFrame;
        yield return Wait.Seconds(Delay);
        Get("UIMask").Active = false;
        switch (GuideControl.I.GetGuideStep())
        {
            case GuideStep.Turn: Play(new RulerLesson(this).Show()); break;
            case GuideStep.FindBall: new BallLesson(this, Get<Image>("Halo_Guide2"), Get("HaloFinger")).Begin(); break;
            case GuideStep.EatBall: new EaterLesson(this).Begin(); break;
        }
    }

    /// <summary>The cue ball lies free: there is nothing to darken.</summary>
    private void ShowPlacing()
    {
        ToolControl.I.CloseMask();
        Get("UIMask").Active = false;
        if (SceneControl.I.GetWhiteBall() is { } ball) KeepTipFrom(OnCanvas.PlaceOf(ball.Transform.Position).Y);
        Say("GuideUI.Guide_3");
    }

    /// <summary>The cue points well: now the player has to shoot.</summary>
    private void ShowPower()
    {
        Vector2 slider = Table.GetPowerSliderPos();
        Say("GuideUI.Hit");
        Light(slider, SliderHole);
        PointAt(slider, EffectDefine.GuidePower);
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

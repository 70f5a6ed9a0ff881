using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>
/// Lies over the table in play: it praises the player, answers a tapped ball, lets the cue ball be placed by hand, and shows
/// the hand that takes a ball away. In levels it also frees the next shot once all of that is over.
/// </summary>
public sealed class ComboUI : BaseUI
{
    private const float PraiseHeight = 100, PraiseRises = 0.1f;

    /// <summary>Effects on the table lie below everything that stands around it.</summary>
    private const int TableOrder = 1;

    private readonly MsgListeners listeners = [];
    private SceneObject finger = null!, handImage = null!;
    private LayoutRect clickBallRoot = null!, effectRoot = null!, amazingRoot = null!;
    private CatchingHand hand = null!;
    private int fingerEffectId, comboEffectId, perfectEffectId;

    public ComboUI() => UINode = EUINode.UITip;

    /// <summary>Where the marker of the cue ball stands while that can be placed.</summary>
    public Vector3 PutBallPos => finger.Transform.LocalPosition;

    private static int TableLayer => Host.SortingLayers[nameof(EUINode.UIWindow)];

    public void Show(LangImgType kind)
    {
        bool isChinese = GameModule.Lang.LangType == ELangType.ZH_CN;
        switch (kind)
        {
            case LangImgType.Perfect when perfectEffectId == 0:
                perfectEffectId = GameModule.Effect.Show(isChinese ? EffectDefine.PerfectCN : EffectDefine.Perfect, effectRoot);
                AudioControl.I.Play(AudioDefine.AllCombo);
                break;
            case LangImgType.Combo:
                if (comboEffectId != 0) GameModule.Effect.Close(comboEffectId); // its number is no longer true
                comboEffectId = GameModule.Effect.Show(isChinese ? EffectDefine.ComboCN : EffectDefine.Combo, effectRoot);
                AudioControl.I.Play(AudioDefine.Combo);
                break;
            case LangImgType.Continuous:
                if (effectRoot.Children.Count > 0) MakeRoom();
                GameModule.Effect.Show(isChinese ? EffectDefine.AmazingCN : EffectDefine.Amazing, amazingRoot);
                AudioControl.I.Play(AudioDefine.Combo);
                break;
        }
    }

    public override void Dispose()
    {
        listeners.Remove();
        if (fingerEffectId != 0) GameModule.Effect.Close(fingerEffectId);
        (fingerEffectId, perfectEffectId) = (0, 0);
        base.Dispose();
    }

    protected override void InitializeComponent()
    {
        (finger, handImage) = (Get("Finger"), Get("HandImage"));
        clickBallRoot = Get<LayoutRect>("ClickBallRoot");
        (effectRoot, amazingRoot) = (Get<LayoutRect>("EffectRoot"), Get<LayoutRect>("AmazingtRoot"));
        hand = new(Get<LayoutRect>("Hand"), Get<Image>("HandIcon"), Get<LayoutRect>("LeftPos"));
    }

    protected override void OnBound()
    {
        listeners.Add(GlobalEventType.ShowFinger, args => ShowFinger((bool)args[0]));
        listeners.Add(GlobalEventType.CatchBall, args => hand.Arm((Vector3)args[0], (PropType)args[1]));
        listeners.Add(GlobalEventType.CanUseProp, _ => hand.Use());
        listeners.Add(GlobalEventType.ClickBall, args => AnswerTap((Vector3)args[0], (int)args[1]));
        listeners.Add(GlobalEventType.ResetTable, _ => hand.Disarm());
        listeners.Add(GlobalEventType.PutWhiteBall, _ => EndHint());
        listeners.Add(GlobalEventType.RefreshCueNum, _ => ShowHint());
        fingerEffectId = GameModule.Effect.Show(EffectDefine.PutBall, Vector3.Zero, finger.Transform, TableLayer, TableOrder);
    }

    private void MakeRoom()
    {
        foreach (Transform earlier in amazingRoot.Children) earlier.MoveLocalTo(1, earlier.LocalPosition.Y + PraiseHeight, PraiseRises);
    }

    /// <summary>Lets the player place the cue ball, and shows him how as long as he has never done it.</summary>
    private void ShowFinger(bool isShown)
    {
        finger.Active = false;
        if (!isShown)
        {
            GameModule.UI.Close<GuideUI>();
            return;
        }
        finger.Active = true;
        if (ConstData.GameMode == GameMode.EightBall) return;
        bool needsHint = !PlayerControl.I.WhetherMovedWhiteBall();
        handImage.Active = needsHint;
        if (needsHint) ShowHint();
        else MsgDispatcher.SendMessage(GlobalEventType.MaskClear);
    }

    /// <summary>Without a shot left there is nothing to place the ball for, until the player gets new ones.</summary>
    private void ShowHint()
    {
        if (finger.Active && handImage.Active && ScoreControl.I.GetCurrentCueNum() > 0) GameModule.UI.Show<GuideUI>(GuideUI.PlacingTip);
    }

    private void EndHint()
    {
        handImage.Active = false;
        MsgDispatcher.SendMessage(GlobalEventType.MaskClear);
    }

    private void AnswerTap(Vector3 ball, int number)
    {
        SceneControl.I.SetClickColor(number);
        clickBallRoot.AnchoredPosition = OnCanvas.PlaceOf(ball);
        GameModule.Effect.Show(EffectDefine.ClickBall, clickBallRoot.LocalPosition, transform, TableLayer, TableOrder);
    }
}

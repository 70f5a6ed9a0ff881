using System.Collections;
using Engine.Effects;
using Engine.Rendering;
using Engine.UI;
using GameFramework;
using Velk.Sdk;

namespace NewVelk.UI.MainMenu;

/// <summary>
/// The home screen: the player and the buttons over the level map. When he comes back from a level that he has just passed, it
/// shows his progress and then leads on to the next level, or to the box that he has won.
/// </summary>
public sealed class MapUI : BaseUI
{
    private const int PlainLevel = 1;

    private Button btnCue = null!, btnAchievements = null!, shareBtn = null!;
    private Image redPoint = null!;
    private ProfileLooks looks = null!;
    private EffectPlayer[] shareEffects = [];

    private static SharePanelManager Share => DataManagerPool.Instance.GetModel<SharePanelManager>()!;

    public override void Refresh()
    {
        OnRefreshCueBtn([]);
        UpdateRedPoint();
        RefreshShareBtn();
        ShowShareEffect();
        btnAchievements.Object.Active = AchievementsControl.I.IsShowAchievements();
        looks.Show();
    }

    /// <summary>Shows whether sharing has news for the player.</summary>
    public void UpdateRedPoint()
    {
        if (!redPoint.Exists()) return;
        ShareBtnRedPointControl mark = ShareBtnRedPointControl.I;
        bool hasReward = Share.GetIsCanGetReword();
        if (hasReward) mark.SetIsShowRedPoint(true);
        redPoint.Enabled = hasReward || mark.GetIsShowRedPoint() && mark.GetIsTempShowRedPoint();
    }

    /// <summary>Lets the button for sharing shine once the reward is complete.</summary>
    public void ShowShareEffect()
    {
        if (Share.GetNowProgress() < Share.GetTotalProgress()) return;
        foreach (EffectPlayer effect in shareEffects) effect.Play();
    }

    public void HideShareBtn()
    {
        if (shareBtn.Exists()) shareBtn.Object.Active = false;
    }

    /// <summary>Lets the player open his cues, or not; the button stays either way.</summary>
    public void CueBtnEnable(bool isEnabled)
    {
        if (btnCue.Exists()) btnCue.Interactable = isEnabled;
    }

    public override void Dispose()
    {
        base.Dispose();
        MsgDispatcher.RemoveEventListener(GlobalEventType.RefreshCueBtn, OnRefreshCueBtn);
    }

    protected override void InitializeComponent()
    {
        (btnCue, btnAchievements, shareBtn) = (Get<Button>("btnCue"), Get<Button>("btnAchievements"), Get<Button>("ShareBtn"));
        (redPoint, looks) = (Get<Image>("RedPoint"), new(Get<Image>("HeadImage"), Get<Label>("Name")));
        shareEffects = [Get<EffectPlayer>("ShareEffect1"), Get<EffectPlayer>("ShareEffect2"), Get<EffectPlayer>("ShareEffect3")];
        Get<Button>("btnSetting").AddClick(static () => GameModule.UI.Show<SettingUI>());
        btnCue.AddClick(static () => GameModule.UI.Show<CueUI>());
        btnAchievements.AddClick(AchievementsControl.I.ShowAchievements);
        shareBtn.AddClick(OnShareClick);
        Get<Button>("HeadButton").AddClick(static () => GameModule.UI.Show<PersonalInfoUI>());
    }

    protected override void OnBound()
    {
        GameFrameEntry.EnterHomeUI();
        MsgDispatcher.AddEventListener(GlobalEventType.RefreshCueBtn, OnRefreshCueBtn);
        if (ConstData.GameMode == GameMode.Normal) UpdateManager.Instance.StartRoutine(AutoEnterLevel());
    }

    private void OnShareClick()
    {
        GameModule.UI.Show<SharePanelUI>();
        ShareBtnRedPointControl.I.SetIsTempShowRedPoint(false);
        UpdateRedPoint();
    }

    private void OnRefreshCueBtn(object[] args) => btnCue.Object.Active = CueControl.I.IfUnlockSystem();

    private void RefreshShareBtn()
    {
        if (OnlineConfigControl.I.GetShareOpenLevel() >= PlayerControl.I.GetCurLevel() || Share.GetIsReceive())
        {
            HideShareBtn();
            return;
        }
        shareBtn.Object.Active = true;
        DataManagerPool.Instance.GetModel<ShareBtnRedPointManager>()!.SetIsShowShareBtn(true);
        SharePanelControl.I.AutoOpenUI();
    }

    /// <summary>The map shows what has changed on it, and leads on from a level that was just passed.</summary>
    private IEnumerator AutoEnterLevel()
    {
        while (!MineGameMain.EnterGame) yield return Wait.Frame; // till then a login may give what lay in the boxes
        int last = PlayerControl.I.LastLevel, current = PlayerControl.I.GetCurLevelID();
        if (last == 0 || current != last + 1)
        {
            SceneControl.breakRecord?.Invoke();
            yield break;
        }
        CueBtnEnable(false);
        if (SceneControl.I.GetSceneConfig(last).LevelType != PlainLevel)
        {
            GameModule.UI.Show<BoxUI>(false);
            yield break;
        }
        SceneControl.breakRecord?.Invoke();
        yield return Wait.Seconds(2);
        bool hasNewMode = OnlineConfigControl.I.UnlockEBMode(justNow: true);
        if (!hasNewMode && SceneControl.I.ShowEnterUI && current <= PlayerControl.I.GetLastLevelID())
        {
            yield return GameModule.UI.Show<EnterLevelUI>(current, GameMode.Normal).AwaitIEnumerator();
            ToolControl.I.CloseMask(); // it kept the player from the map while that changed
        }
        yield return Wait.Seconds(5.5f);
        CueBtnEnable(true);
    }
}

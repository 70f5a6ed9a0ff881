using System.Collections;
using GameFramework;
using NewVelk.UI.MainMenu;
using Velk.Sdk;

namespace NewVelk;

/// <summary>The game's entry: it stands in the first scene and outlives it. What it adds to the framework's start is billiards.</summary>
public sealed class MineGameMain : StartChain
{
    private const string ShareActivity = "ShareReward";

    private static SharePanelManager? Share => DataManagerPool.Instance.GetModel<SharePanelManager>();

    /// <summary>Reports that the player has shared the game.</summary>
    public void ReportActivityComplete()
    {
        Velk.Sdk.ReportManager reports = Velk.Sdk.ReportManager.Instance;
        activity_complete report = reports.GetNewReportJsonData<activity_complete>();
        report.activity_name = ShareActivity;
        report.activity_param = $"{Share?.GetNowProgress()}";
        reports.NewReport_activity_complete(report);
    }

    protected override void InitializeAssets() => Initialize<AssetbundleModule>(() =>
    {
        StartLog("资源模块初始化完成，开始初始化其他次级模块");
        Initialize<ResourcesModule>();
        Initialize<UIModule>();
        InitializeModules();
    });

    protected override void OpenLoading() => StartRoutine(OpenFirstScreen());

    protected override void ReadConfig(ResourcesInfo config)
    {
        if (config.MyAssetBundle == null)
        {
            GameFrameEntry.EndWithout(ConfigBundle);
            return;
        }
        ConfigMgr.Instance.SetConfigABRes(config);
        ConfigMgr.Instance.Initialize();
        PrepareGameStart();
    }

    protected override void Register()
    {
        EngineSettings.Apply();
        GameFrameEntry.GetModule<ProcedureManager>().Register(new ProcedurePreLoad(), new ProcedureStarGame(), new ProcedureExitGame());
        foreach (IControl control in Controls()) GameModule.MineGame.RegisterLogicCtr(control);
    }

    protected override void StartGame() => GameFrameEntry.GetModule<ProcedureManager>().StartProcedure<ProcedurePreLoad>();

    protected override void OnFocus(bool hasFocus)
    {
        base.OnFocus(hasFocus);
        if (!EnterGame || Share is not { } share || !share.GetIsClickShareBtn()) return;
        if (!hasFocus) share.SetIsShare(true);
        else if (share.GetIsShare()) RewardSharing(share);
    }

    /// <summary>In the order in which they are made ready and run.</summary>
    internal static IControl[] Controls() =>
    [
        ProcessControl.I, ToolControl.I, AssetControl.I, GuideControl.I, SceneControl.I, PlayerControl.I, CueControl.I, PropControl.I,
        AudioControl.I, PlayFunc.PlayFuncControl.I, ScoreControl.I, OnlineConfigControl.I, AdsControl.I, AchievementsControl.I,
        LevelConfigControl.I, ShareBtnRedPointControl.I, SharePanelControl.I, GameStateControl.I, PersonalInfoControl.I,
    ];

    private IEnumerator OpenFirstScreen()
    {
        Log.Info("OpenLoadingUI");
        LoadingUI screen = GameModule.UI.Show<LoadingUI>();
        yield return screen.AwaitIEnumerator();
        if (screen.gameObject.Exists()) BeginConfigLoad();
        else GameFrameEntry.EndWithout(screen.UIPath);
    }

    private void RewardSharing(SharePanelManager share)
    {
        share.SetIsClickShareBtn(false);
        share.SetIsShare(false);
        share.SetIsShareToday(true);
        share.AddNoewProgress(1);
        ReportActivityComplete();
        SharePanelControl.I.InitShareStatu();
        share.OnSave();
        if (SharePanelControl.I.sharePanelUI is not { } panel) return;
        panel.ChangeShareBtnStatu();
        panel.UpdateShareStatu();
    }
}

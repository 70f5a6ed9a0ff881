using System.Collections;
using GameFramework;
using NewVelk.UI.MainMenu;
using Velk.Sdk;

namespace NewVelk;

/// <summary>
/// The game's entry: it stands in the first scene and outlives it. It brings the framework up, module by module, opens the
/// first screen, reads the tables, registers the game's procedures and controls, and from then on gives them each frame.
/// </summary>
public sealed class MineGameMain : Behaviour
{
    private const string ConfigBundle = "data/config", ShareActivity = "ShareReward";

    private static readonly PerGame<bool> hasEntered = new();

    private Stage stage;

    private enum Stage { Starting, Loading, Running, Quitting }

    /// <summary>Whether the player is in the game, and no login runs. Before, there is nothing of his to save.</summary>
    public static ref bool EnterGame => ref hasEntered.Value;

    /// <summary>Whether the log tells how far the start is.</summary>
    public bool isShowInitGameLog { get; set; } = true;

    /// <summary>The game's name, under which its data are kept.</summary>
    public string AppName { get; set; } = "";

    public int gameId { get; set; }

    /// <summary>The languages that this build carries.</summary>
    public LocalELangLibrary langLibrary { get; set; } = LocalELangLibrary.ZH_CN;

    /// <summary>The language for players whose own is not among them.</summary>
    public ELangType appDefaultLangType { get; set; }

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

    protected override void OnWake()
    {
        AppSetting.MineGameName = AppName;
        Object.Persist();
        UserDataPrefs.OnInit();
        Initialize<VersionMondule>(OnVersionReady);
    }

    protected override void OnFrame()
    {
        if (stage == Stage.Loading) GameFrameEntry.ResourcesModuleUpdate(Game.Clock.Delta, Game.Clock.RealDelta);
        if (stage == Stage.Running) GameFrameEntry.Update(Game.Clock.Delta, Game.Clock.RealDelta);
    }

    protected override void OnFocus(bool hasFocus)
    {
        Tell("OnApplicationFocus：" + hasFocus);
        if (!EnterGame) return;
        if (!GlobalData.IsLookVideo) MsgDispatcher.SendMessage(GlobalEventType.GamePause, !hasFocus);
        if (hasFocus) RewardSharing();
        else
        {
            SaveAll();
            Tell("数据存储完成");
            if (Share is { } share && share.GetIsClickShareBtn()) share.SetIsShare(true);
        }
    }

    protected override void OnQuit()
    {
        if (stage != Stage.Quitting) SaveAll();
    }

    private static void Initialize<T>(Action? onDone = null) where T : GameFrameModule =>
        GameFrameEntry.Initialize(GameFrameEntry.GetModule<T>(), onDone);

    private static void SaveAll()
    {
        UserDataPrefs.OnSave();
        DataManagerPool.Instance.SaveData();
    }

    private void OnVersionReady()
    {
        Tell("VersionMondule初始化完成");
        Initialize<AssetbundleModule>(OnBundlesReady);
    }

    private void OnBundlesReady()
    {
        Tell("资源模块初始化完成，开始初始化其他次级模块");
        Initialize<ResourcesModule>();
        Initialize<UIModule>();
        Initialize<LangModule>();
        Initialize<FsmManager>();
        Initialize<MineGameLogicModule>();
        Initialize<TimeModule>();
        Initialize<EffectModule>();
        Initialize<ObjectPoolManager>();
        Initialize<ProcedureManager>(OnModulesReady);
    }

    private void OnModulesReady()
    {
        GameFrameEntry.Start();
        Tell("核心模块初始化完成");
        GamePath.Instance.FindMineGamePath();
        stage = Stage.Loading;
        GameModule.Lang.SetLocalLangLibrary(langLibrary, appDefaultLangType);
        StartRoutine(OpenFirstScreen());
    }

    private IEnumerator OpenFirstScreen()
    {
        Log.Info("OpenLoadingUI");
        LoadingUI screen = GameModule.UI.Show<LoadingUI>();
        yield return screen.AwaitIEnumerator();
        if (!screen.gameObject.Exists())
        {
            GameFrameEntry.EndWithout(screen.UIPath);
            yield break;
        }
        Tell("LoadingUIOpen");
        SDKToolManager.Instance.EngineGameStart_Override();
        ResLoadHelper.LoadAsset(ConfigBundle, OnConfigLoaded);
    }

    private void OnConfigLoaded(ResourcesInfo bundle)
    {
        if (bundle.MyAssetBundle == null)
        {
            GameFrameEntry.EndWithout(ConfigBundle);
            return;
        }
        Tell("ConfigLoadOver");
        ConfigMgr.Instance.SetConfigABRes(bundle);
        ConfigMgr.Instance.Initialize();
        Run();
    }

    private void Run()
    {
        Tell("开始初始化进游戏前的逻辑");
        EngineSettings.Apply();
        GameFrameEntry.GetModule<ProcedureManager>().Register(new ProcedurePreLoad(), new ProcedureStarGame(), new ProcedureExitGame());
        foreach (IControl control in Controls()) GameModule.MineGame.RegisterLogicCtr(control);
        AudioManager.Instance.InitAudioManager();
        GameModule.MineGame.InitCtrl();
        stage = Stage.Running;
        Tell("开始游戏");
        AppInfoManager.Instance.SetGameId(gameId);
        GameFrameEntry.CommonSettings();
        Velk.Sdk.ReportManager.Instance.StartMineGame();
        MsgDispatcher.AddEventListener(GameFramework.GlobalEventType.ExitGame, OnExit);
        GameFrameEntry.GetModule<ProcedureManager>().StartProcedure<ProcedurePreLoad>();
    }

    /// <summary>In the order in which they are made ready and run.</summary>
    private static IControl[] Controls() =>
    [
        ProcessControl.I, ToolControl.I, AssetControl.I, GuideControl.I, SceneControl.I, PlayerControl.I, CueControl.I, PropControl.I,
        AudioControl.I, PlayFunc.PlayFuncControl.I, ScoreControl.I, OnlineConfigControl.I, AdsControl.I, AchievementsControl.I,
        LevelConfigControl.I, ShareBtnRedPointControl.I, SharePanelControl.I, GameStateControl.I, PersonalInfoControl.I,
    ];

    private void RewardSharing()
    {
        if (Share is not { } share || !share.GetIsClickShareBtn() || !share.GetIsShare()) return;
        share.SetIsClickShareBtn(false);
        share.SetIsShare(false);
        share.SetIsShareToday(true);
        share.AddNoewProgress(1);
        ReportActivityComplete();
        if (GameModule.UI.GetUI<SharePanelUI>() is not { } panel) return;
        panel.ChangeShareBtnStatu();
        panel.UpdateShareStatu();
    }

    private void OnExit(object[] args)
    {
        Tell("客户端逻辑退出完成，开始释放资源");
        AudioManager.Instance.Destroy();
        stage = Stage.Quitting;
        SaveAll();
        Object.Destroy();
        UpdateManager.Instance.Object.Destroy();
        MsgDispatcher.ClearEvent();
        EnterGame = false;
    }

    private void Tell(string text)
    {
        if (isShowInitGameLog) CLog.Log(text);
    }
}

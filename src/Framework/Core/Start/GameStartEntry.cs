using System.Globalization;
using Velk.Sdk;

namespace GameFramework;

/// <summary>Starts a game of the framework, with the <see cref="IGameStart"/> on its object for the game's own part.</summary>
public sealed class GameStartEntry : StartChain
{
    /// <summary>How asset packages are used: the newest from the web.</summary>
    private const int HostPlayMode = 3;

    /// <summary>Whether models and controls are left unready, so that a developer is in the game sooner.</summary>
    public bool m_Fastmode { get; set; }

    /// <summary>The game's own part; by default the one on the same object.</summary>
    public IGameStart? gameStart { get; set; }

    protected override bool IsFullStart => !m_Fastmode;

    protected override void OnWake()
    {
        gameStart ??= Object.Get<IGameStart>();
        if (gameStart == null)
        {
            CLog.Error("游戏启动失败，缺少游戏启动入口脚本");
            return;
        }
        gameStart.SetEntry(this);
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("en-US");
        if (AppSetting.IsGameColletion)
            (AppName, appDefaultLangType, langLibrary) = (GlobalData.MineAppName, GlobalData.appDefaultLangType, GlobalData.localELangLibrary);
        base.OnWake();
    }

    protected override void InitializeAssets()
    {
        if (AppSetting.UseNewRes) Initialize<YOResourcesModule>(OnAssetModuleReady, HostPlayMode, TeamType.Team3);
        else Initialize<AssetbundleModule>(OnAssetModuleReady);
    }

    protected override void OpenLoading() => gameStart!.InitPatchManager();

    protected override void LoadConfig()
    {
        if (AppSetting.UseNewRes) gameStart!.InitConfig_newRes();
        else base.LoadConfig();
    }

    protected override void ReadConfig(ResourcesInfo config) => gameStart!.InitConfig(config);

    protected override void Register()
    {
        if (AppSetting.IsGameColletion) ApplyEngineSettings();
        gameStart!.SetLayerCollisionMatrix();
        gameStart.MnieGameProjectSetting();
        gameStart.RegisterProcedure();
        gameStart.RegisterLogicCtr();
    }

    protected override void StartGame() => gameStart!.StartGame();

    private static void ApplyEngineSettings()
    {
        Host.Physics.Gravity = new(0, -9.81f, 0);
        Host.Physics.SleepThreshold = 0.005f;
        Host.Clock.FixedDelta = 0.02f;
    }

    private void OnAssetModuleReady()
    {
        StartLog("资源模块初始化完成");
        if (!AppSetting.UseNewRes) Initialize<ResourcesModule>();
        Initialize<UIModule>(OnUIModuleReady);
    }

    private void OnUIModuleReady()
    {
        StartLog("UI模块初始化完成，开始初始化其他次级模块");
        InitializeModules();
    }
}

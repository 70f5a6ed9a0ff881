using GameFramework;
using Velk.Sdk;

namespace NewVelk;

/// <summary>
/// The scene between two games: it ends the one that ran, learns which one comes next, makes the modules ready for it, one
/// after another, and opens its first scene. The game also begins without it.
/// </summary>
public sealed class GameFrameworkLoad : Behaviour
{
    private const string NoGame = "-1";

    private static readonly PerGame<bool> hasBeenHere = new();

    private Queue<GameFrameModule> moduleQueue = [];
    private bool isInitialising, isModuleDone;

    protected override void OnWake() => GameFrameEntry.HaveModule<UIModule>()?.CloseAllNow();

    protected override void OnStart()
    {
        ORVSDKManager.Instance.AdddStartGameAction(StartGame);
        CLog.Log("进入到GameFrameworkLoad场景");
        GameFrameEntry.Shutdown();
        if (GameFrameEntry.IsGoGameMenu) OpenMenu();
        else if (GlobalData.MineAppName != NoGame) StartModules();
        else if (hasBeenHere.Value) SDKToolManager.Instance.ShowUnionGameStatic(GlobalData.EngineType, GlobalData.GameName);
        else hasBeenHere.Value = true;
    }

    protected override void OnFrame()
    {
        if (!isInitialising || !isModuleDone) return;
        if (moduleQueue.Count > 0)
        {
            InitializeNext();
            return;
        }
        isInitialising = false;
        CLog.Log("模块Initialize完成");
        GameFrameEntry.Start();
        GameModule.Resources.LoadScene("MineGameMain", static _ => TransitionAnima.I.Show());
        GameFrameEntry.ResourcesModuleUpdate(Game.Clock.Delta, Game.Clock.RealDelta);
    }

    private static void OpenMenu()
    {
        if (GlobalData.MineAppName == NoGame) SDKToolManager.Instance.GoUnionGameHomeStatic();
        else if (GameFrameEntry.GameMenuSceneName != "") Host.Scenes.Load(GameFrameEntry.GameMenuSceneName);
        else CLog.Error("游戏菜单场景是空的");
    }

    private void StartGame(string gameName)
    {
        GlobalData.MineAppName = gameName;
        StartModules();
    }

    private void StartModules()
    {
        AppSetting.MineGameName = GlobalData.MineAppName;
        GameFrameEntry.GetModule<VersionMondule>();
        GameFrameEntry.GetModule<AssetbundleModule>();
        GameFrameEntry.GetModule<ResourcesModule>();
        moduleQueue = GameFrameEntry.GetAllModule();
        isInitialising = true;
        InitializeNext();
    }

    private void InitializeNext()
    {
        isModuleDone = false;
        GameFrameEntry.Initialize(moduleQueue.Dequeue(), () => isModuleDone = true);
    }
}

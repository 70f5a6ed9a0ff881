using Velk.Sdk;

namespace GameFramework;

// What concerns the game as a whole: its common settings, its pause, and the ways out of it.
public static partial class GameFrameEntry
{
    private const int DefaultDpi = 96;
    private const int OwnEngine = 1;
    private const string SwitchScene = "GameFrameworkLoad";

    /// <summary>Where <see cref="BackToGameGameMenu"/> leads.</summary>
    public static ref string GameMenuSceneName => ref Now.GameMenuSceneName;

    /// <summary>Whether the game-switch scene goes on to the menu or to the next game.</summary>
    public static ref bool IsGoGameMenu => ref Now.IsGoGameMenu;

    /// <summary>Whether anybody holds the game paused: the player, the window or the game itself.</summary>
    public static bool IsPauseGame => GameFrameWorkMono.Instance.pauseState == GameFrameWorkMono.PauseState.Pause;

    /// <summary>What every game of the framework sets when it starts.</summary>
    public static void CommonSettings()
    {
        ORVSDKManager.InitSDK();
        Utility.Converter.ScreenDpi = Host.Screen.Dpi > 0 ? Host.Screen.Dpi : DefaultDpi;
        Host.Screen.FrameRate = AppSetting.GameFrameRate;
        Host.Screen.StaysAwake = true;
        UseEnglishFormats();
        if (AdsManager.Instance is { } ads) ads.GameName = $"{AppSetting.MineGameName},{AppSetting.mineGameModelName}";

        bool isShowLog = !GlobalData.IsReleaseVersion || SDKToolManager.Instance.IsSupportLogStatic();
        CLog.SetIsShowLog(isShowLog);
        if (!isShowLog || !GlobalData.IsReleaseVersion) return;
        SDKToolManager.Instance.ShowToast("警告：正式包开启了日志");
        ReportManager.Instance.ReportGMLogOpen();
    }

    /// <param name="setTimeScale">Whether game time stands still meanwhile; afterwards it runs as fast as before.</param>
    public static void PauseGame(bool isPause, bool setTimeScale)
    {
        if (setTimeScale) HoldTime(isPause);
        GameFrameWorkMono.TriggerPause(isPause);
    }

    /// <summary>Leaves for another game of this framework.</summary>
    /// <param name="gameMenuScene">The menu to come back to; empty keeps the present one.</param>
    public static void StartGame(string appName, string gameMenuScene) => InTheDark(() =>
    {
        if (!string.IsNullOrEmpty(gameMenuScene)) GameMenuSceneName = gameMenuScene;
        MsgDispatcher.SendMessage(GlobalEventType.ReadyExitGame);
        AdsManager.Instance?.HideBanner();
        LeaveFor(appName, isGoGameMenu: false);
    });

    /// <summary>Leaves for a game that runs on another engine.</summary>
    public static void StartOtherEngineGame(int engineType, string gameName)
    {
        if (engineType == OwnEngine)
        {
            CLog.Error("启动kalto游戏 需要调用StartGame方法");
            return;
        }
        MsgDispatcher.SendMessage(GlobalEventType.ReadyExitGame);
        GlobalData.EngineType = engineType;
        GlobalData.GameName = gameName;
        LeaveFor("-1", isGoGameMenu: false);
    }

    public static void BackToGameGameMenu() => InTheDark(() =>
    {
        AdsManager.Instance?.HideBanner();
        MsgDispatcher.SendMessage(GlobalEventType.ReadyExitGame);
        LeaveFor(SDKToolManager.Instance.IsGameHomeEngine ? "0" : "-1", isGoGameMenu: true);
    });

    /// <summary>Ends the game, for a file is missing or damaged without which there is none, and tells the player.</summary>
    public static void EndWithout(string file)
    {
        GameHost game = GameHost.Current;
        if (game.WantsToQuit) return;
        game.Quit(); // at first without a word, for the words may be what is damaged
        game.Quit(string.Format(GameFrameWorkLang.GetOutside("GF.Damaged {0}"), Path.GetFileName(file)));
    }

    /// <summary>To be called whenever the home screen opens: a good moment to ask the player for something.</summary>
    public static void EnterHomeUI()
    {
        PermissionMgr.TriggerRequestPermission(++Now.HomeVisits, (float)Host.Clock.Now);
        AppUserManager.Instance.ShowUpdateDalogStatic();
    }

    /// <summary>Does something that the player is not to see; afterwards he sees again, whatever came of it.</summary>
    private static void InTheDark(Action action) => TransitionAnima.I.Hide(() =>
    {
        try
        {
            action();
        }
        finally
        {
            TransitionAnima.I.Show();
        }
    });

    private static void LeaveFor(string appName, bool isGoGameMenu)
    {
        IsGoGameMenu = isGoGameMenu;
        GlobalData.MineAppName = appName;
        Host.Scenes.Load(SwitchScene);
    }

    private static void HoldTime(bool isPause)
    {
        Clock clock = Host.Clock;
        if (isPause && clock.Scale > 0) (Now.RunningScale, clock.Scale) = (clock.Scale, 0);
        else if (!isPause && clock.Scale == 0) clock.Scale = Now.RunningScale;
    }
}

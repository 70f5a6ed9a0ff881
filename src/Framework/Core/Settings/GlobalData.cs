using Velk.Sdk;
using static GameFramework.UserDataPrefs;
using Key = GameFramework.UserDataKey;

namespace GameFramework;

/// <summary>Values of the whole game. Those that stand in the player's preferences are there once these are read.</summary>
public static class GlobalData
{
    private static readonly PerGame<Values> values = new(static () => new());

    private static Values Now => values.Value;

    public static ref bool IsUseApplicationFocus => ref Now.IsUseApplicationFocus;

    /// <summary>The game to run next: "0" or "-1" for the menu, "-1" for one of another engine.</summary>
    public static ref string MineAppName => ref Now.MineAppName;

    public static ref ELangType appDefaultLangType => ref Now.DefaultLanguage;

    /// <summary>The languages that the game ships with.</summary>
    public static ref LocalELangLibrary localELangLibrary => ref Now.Languages;

    public static ref bool IsFirstStartGame => ref Now.IsFirstStartGame;

    /// <summary>The engine and the name of a game of another engine that is to run next.</summary>
    public static ref int EngineType => ref Now.EngineType;

    /// <inheritdoc cref="EngineType"/>
    public static ref string GameName => ref Now.GameName;

    /// <summary>Whether a rewarded video is on the screen.</summary>
    public static ref bool IsLookVideo => ref Now.IsLookVideo;

    public static ref bool UseGameCollectionNetVersion => ref Now.UseGameCollectionNetVersion;

    /// <summary>Whether the player gets this build, and not a tester.</summary>
    public static bool IsReleaseVersion => AppSetting.IsVersionPackage || !SDKToolManager.Instance.IsDebugVer;

    /// <summary>A tester's switch; always off in a released game.</summary>
    public static bool HideVideo
    {
        get => !IsReleaseVersion && Now.HideVideo;
        set => Now.HideVideo = value;
    }

    /// <summary>A tester's switch: rewarded videos count as watched. Always off in a released game.</summary>
    public static bool JumpVideo
    {
        get => !IsReleaseVersion && Now.JumpVideo;
        set => Now.JumpVideo = value;
    }

    /// <summary>Whether rewarded videos are offered.</summary>
    public static bool ActiveVideoBtn => SDKExtension.IsOpen(SDKOpenFunction.AdsVideo, false);

    /// <summary>Days since the game was first started.</summary>
    public static int InstallDay => SDKToolManager.Instance.GetDaysByFirstLaunch();

    public static bool IsGamePause => GameFrameEntry.IsPauseGame;

    public static float MusicGameVolume { get => GetFloat(Key.MusicGameVolume, 1); set => SetFloat(Key.MusicGameVolume, value); }

    public static float SoundGameVolume { get => GetFloat(Key.SoundGameVolume, 1); set => SetFloat(Key.SoundGameVolume, value); }

    /// <summary>1 when the device may vibrate.</summary>
    public static int Vibration { get => GetInt(Key.Vibration); set => SetInt(Key.Vibration, value); }

    public static string MineGameMainGame { get => GetString(Key.MineGameMainGame); set => SetString(Key.MineGameMainGame, value); }

    public static int IsFirstStart { get => GetInt(Key.FirstStart); set => SetInt(Key.FirstStart, value); }

    /// <summary>The <see cref="InstallDay"/> on which the game was played last.</summary>
    public static int Day { get => GetInt(Key.Day); set => SetInt(Key.Day, value); }

    public static int CommonGold { get => GetInt(Key.CommonGold); set => SetInt(Key.CommonGold, value); }

    public static int IsShowEvaluate { get => GetInt(Key.IsShowEvaluate); set => SetInt(Key.IsShowEvaluate, value); }

    /// <summary>The day on which the player was last asked for a rating; -1 when never.</summary>
    public static int LastShowEvaluateUIDay { get => GetInt(Key.LastShowEvaluateUIDay, -1); set => SetInt(Key.LastShowEvaluateUIDay, value); }

    public static int ShowEvaluateUICount { get => GetInt(Key.ShowEvaluateUICount); set => SetInt(Key.ShowEvaluateUICount, value); }

    public static int ClickUserProtocol { get => GetInt(Key.ClickUserProtocol); set => SetInt(Key.ClickUserProtocol, value); }

    /// <summary>When the player is asked for tracking: homes opened and seconds played, with an underscore between them.</summary>
    public static string IDFATouchtime { get => GetString(Key.IDFA_Touchtime); set => SetString(Key.IDFA_Touchtime, value); }

    /// <summary>When the player is asked for notifications, in the form of <see cref="IDFATouchtime"/>.</summary>
    public static string NoticeTouchtime { get => GetString(Key.Notice_Touchtime); set => SetString(Key.Notice_Touchtime, value); }

    public static int NoticeCount { get => GetInt(Key.NoticeCount); set => SetInt(Key.NoticeCount, value); }

    public static int IDFAIsOpen { get => GetInt(Key.IDFAIsOpen); set => SetInt(Key.IDFAIsOpen, value); }

    public static int IDFAReceiveAward { get => GetInt(Key.IDFAReceiveAward); set => SetInt(Key.IDFAReceiveAward, value); }

    /// <summary>The account that is logged in; empty when none is.</summary>
    public static string LoginUserID
    {
        get => GetString(Key.LoginUserID);
        set
        {
            ReportManager.Instance.ReportLoginUserIDChange(LoginUserID, value);
            SetString(Key.LoginUserID, value);
        }
    }

    /// <summary>1 once an account took over what was played without one. It shares its record with <see cref="LoginUserID"/>.</summary>
    public static int IsSynLocalData { get => GetInt(Key.LoginUserID); set => SetInt(Key.LoginUserID, value); }

    /// <summary>Stops game time, or lets it go on.</summary>
    public static void PauseGame(bool isPaused) => GameFrameEntry.PauseGame(isPaused, true);

    /// <summary>Tells the game when the player comes back on another day.</summary>
    public static void CheckNewDay()
    {
        (int today, int lastDay) = (InstallDay, Day);
        if (today == lastDay) return;
        Day = today;
        MsgDispatcher.SendMessage(GlobalEventType.GameEnterNewDay, today, lastDay);
    }

    private sealed class Values
    {
        public string MineAppName = "-1", GameName = "";
        public ELangType DefaultLanguage = ELangType.ZH_CN;
        public LocalELangLibrary Languages = LocalELangLibrary.ZH_CN;
        public int EngineType;
        public bool IsUseApplicationFocus = true, IsFirstStartGame = true, IsLookVideo, UseGameCollectionNetVersion, HideVideo, JumpVideo;
    }
}

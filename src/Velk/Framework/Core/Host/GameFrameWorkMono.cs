namespace GameFramework;

/// <summary>
/// The framework's own scene object, which outlives every scene. It knows the game's thread, and turns lost focus, a
/// window put away and the game's own pauses into one state: a weaker source cannot end the pause of a stronger one.
/// </summary>
public sealed class GameFrameWorkMono : Behaviour
{
    /// <summary>Who wants the game to pause, the weakest first.</summary>
    public enum PauseSource { AppFocus, AppPause, ActiveTriggerPause }

    public enum PauseState { Normal, Pause }

    private static readonly PerGame<GameFrameWorkMono?> instance = new();
    private static readonly PerGame<int> mainThreadId = new();

    private bool isInit;
    private bool hasFocus = true;

    /// <summary>Made on the first request.</summary>
    public static GameFrameWorkMono Instance => instance.Value.Exists() ? instance.Value : instance.Value = Persistent.Add<GameFrameWorkMono>();

    /// <summary>The thread on which the game runs; 0 before <see cref="Init"/>.</summary>
    public static int MainThreadId => mainThreadId.Value;

    public PauseState pauseState { get; private set; }

    /// <summary>Who holds the pause, or held the last one.</summary>
    public PauseSource pauseSource { get; private set; }

    private static SceneObject Persistent
    {
        get
        {
            if (Host.Scenes.Find(nameof(GameFrameWorkMono)) is { } found) return found;
            var made = new SceneObject(nameof(GameFrameWorkMono));
            made.Persist();
            return made;
        }
    }

    /// <summary>From now on the game hears of focus and pauses.</summary>
    public static void Init()
    {
        Log.Info("初始化GameFrameWorkMono");
        Instance.isInit = true;
        mainThreadId.Value = Environment.CurrentManagedThreadId;
    }

    /// <summary>The game itself pauses or goes on.</summary>
    public static void TriggerPause(bool isPaused)
    {
        if (Instance.isInit) Instance.SetPause(isPaused, PauseSource.ActiveTriggerPause);
    }

    protected override void OnFocus(bool hasFocus)
    {
        if (!isInit) return;
        SetFocus(hasFocus);
        SetPause(!hasFocus, PauseSource.AppFocus);
    }

    protected override void OnPause(bool isPaused)
    {
        if (isInit) SetPause(isPaused, PauseSource.AppPause);
    }

    private void SetFocus(bool has)
    {
        if (has == hasFocus) return;
        hasFocus = has;
        MsgDispatcher.SendMessage(GlobalEventType.GameFocus, has);
    }

    private void SetPause(bool isPaused, PauseSource source)
    {
        if (isPaused)
        {
            if (pauseState == PauseState.Pause)
            {
                if (source > pauseSource) pauseSource = source;
                return;
            }
            (pauseState, pauseSource) = (PauseState.Pause, source);
        }
        else
        {
            if (pauseState == PauseState.Normal || source < pauseSource) return;
            pauseState = PauseState.Normal;
            CLog.DefaultLog(source == pauseSource
                ? $"GamePause：游戏继续  来源[{source}]"
                : $"GamePause：被更高优先级来源解除暂停  来源[{source}]  当前状态来源[{pauseSource}]");
        }
        MsgDispatcher.SendMessage(GlobalEventType.NewGamePause, isPaused, pauseSource);
    }
}

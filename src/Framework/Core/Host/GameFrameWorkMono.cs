using System.Collections;
using Engine.Web;
using Velk.Sdk;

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

    private static readonly PersistentComponent<GameFrameWorkMono> instance = new();
    private static readonly PerGame<int> mainThreadId = new();

    private DomainData domainTable = new();
    private bool isInit;
    private bool hasFocus = true;

    public static GameFrameWorkMono Instance => instance.Value;

    /// <summary>The thread on which the game runs; 0 before <see cref="Init"/>.</summary>
    public static int MainThreadId => mainThreadId.Value;

    public PauseState pauseState { get; private set; }

    /// <summary>Who holds the pause, or held the last one.</summary>
    public PauseSource pauseSource { get; private set; }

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

    /// <summary>The address of a service of a game, from the table of test addresses; empty when it names none.</summary>
    public static string GetDomainValue(string group, DType kind, string name) => Instance.domainTable.GetValue(group, kind, name);

    /// <summary>Fetches the table of test addresses. Until it is there, and if it cannot be read, the old one stays.</summary>
    public static void ReadDomainConfig() => Instance.StartRoutine(Instance.LoadDomainTable());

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

    private IEnumerator LoadDomainTable()
    {
        CLog.DefaultLog("加载域名表：ReadDomainConfig");
        if (AppSetting.DomainTableAddress == "") yield break;
        using WebRequest request = WebRequest.Get(AppSetting.DomainTableAddress);
        yield return request;
        if (request.HasFailed) yield break;
        try
        {
            string text = LocalFileCipher.DecryptToString(request.Bytes);
            CLog.DefaultLog("加载域名表成功");
            domainTable = RecordJson.Read<DomainData>(text) ?? domainTable;
        }
        catch (Exception error)
        {
            Log.Error("加载域名错误:" + error);
        }
    }
}

using System.Collections;
using GameFramework;

namespace Velk.Sdk;

// Videos for which the player gets something.
public sealed partial class AdsManager
{
    private const float SecondsBetweenVideos = 4;
    private const float SecondsBeforeVideo = 0.2f;
    private const string Watched = "0";
    private const string Ready = "2";

    private Action<string, bool>? videoPlayAction;
    private double ShowVideoInterval;

    /// <summary>Whether rewarded videos are offered at all.</summary>
    public bool IsCanShowVideo() => AppSetting.IsVersionPackage || IsShowVideoStatic();

    /// <summary>Whether a rewarded video can be played now.</summary>
    public bool isVideoReady() =>
        AppSetting.IsVersionPackage || SDKExtension.IsOpen(SDKOpenFunction.DesignMode, false) && IsVideoReadyStatic();

    /// <summary>
    /// Plays a rewarded video. Within four seconds of the last one nothing happens; later, one that never ended counts as refused.
    /// </summary>
    /// <param name="CallBack">Told the video's flag, and whether it was watched to its end.</param>
    public void ShowVide(VideFlag videFlag, Action<string, bool> CallBack)
    {
        double now = Game.Clock.RealNow;
        if (now < ShowVideoInterval) return;
        ShowVideoInterval = now + SecondsBetweenVideos;
        Action<string, bool>? unanswered = videoPlayAction;
        videoPlayAction = CallBack;
        unanswered?.Invoke("", false);
        StartRoutine(PlayVideo(videFlag));
    }

    private IEnumerator PlayVideo(VideFlag flag)
    {
        yield return Wait.RealSeconds(SecondsBeforeVideo);
        MsgDispatcher.SendMessage(GlobalEventType.ShowAdsVideo);
        string text = ((int)flag).ToString();
        if (AppSetting.IsVersionPackage)
        {
            ShowVideoInterval = Game.Clock.RealNow;
            AnswerVideo(text, true);
        }
        else if (GlobalData.JumpVideo) AnswerVideo(text, true);
        else if (Sdk == null) EndVideo(text, false);
        else
        {
            GlobalData.IsLookVideo = true;
            ShowVideoStatic((int)flag);
        }
    }

    private void OnVideoOver(string text)
    {
        Dictionary<string, object?>? data = Util.DataParse(text);
        (string flag, string result) = (data.Text("videoFlag"), data.Text("result"));
        Log.Info($"Ads:解析视频回调：videoFlag[{flag}] result[{result}] ");
        EndVideo(flag, result == Watched);
    }

    private void EndVideo(string flag, bool isWatched)
    {
        GlobalData.IsLookVideo = false;
        if (isWatched && IsOpenAdsRepory) ReportManager.Instance.ReportVideo(flag);
        MsgDispatcher.SendMessage(GlobalEventType.AdsPlayCallBack, isWatched);
        AnswerVideo(flag, isWatched);
    }

    private void AnswerVideo(string flag, bool isWatched)
    {
        Action<string, bool>? answer = videoPlayAction;
        videoPlayAction = null;
        answer?.Invoke(flag, isWatched);
    }

    private void OnVideoButtonStatus(string text)
    {
        string status = Util.DataParse(text).Text("status");
        Log.Info($"Ads:收到插件视频按钮状态：status[{status}]");
        if (!ORVSDKManager.Instance.IsInstance || AppSetting.IsVersionPackage) return;
        if (!SDKExtension.IsOpen(SDKOpenFunction.DesignMode, false)) return;
        Log.Info($"发送按钮状态到业务层：status[{status}]");
        ORVSDKManager.Instance.ChangeVideoBtnState(status == Ready);
        MsgDispatcher.SendMessage(GlobalEventType.VideoButtonStatus, status);
    }
}

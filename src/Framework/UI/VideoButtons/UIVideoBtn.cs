namespace GameFramework;

/// <summary>The framework's own, whose reports can be given a name by code.</summary>
/// <inheritdoc/>
public class UIVideoBtn : VideoButton
{
    private const float EnableCdSeconds = 0.5f;

    private double enableCdEndTime;

    /// <summary>Reports under a name and values of the caller's own instead of the row's.</summary>
    public void SetVideoBtnData(string videoName, string param1, string param2) => Core.SetReport(videoName, param1, param2);

    /// <summary>Switched off and on again within half a second, it has appeared once.</summary>
    protected override void OnEnable()
    {
        if (Game.Clock.Now < enableCdEndTime)
        {
            CLog.Log("激励视频多次激活，CD未好");
            ShowState();
            return;
        }
        enableCdEndTime = Game.Clock.Now + EnableCdSeconds;
        base.OnEnable();
    }
}

using System.Collections;
using GameFramework;
using Velk.Sdk;

namespace NewVelk;

/// <summary>Shows interstitials and the banner when somebody else has decided that they are due.</summary>
public sealed class AdsControl : ControlBase<AdsControl>
{
    private const float PauseSeconds = 0.5f;
    private const int BannerPosition = 1;

    /// <summary>How many interstitials hold the game; it goes on with the last one.</summary>
    private int pauses;

    public void ShowInterst()
    {
        if (AdsManager.Instance is not { } ads) return;
        bool opens = ads.IsCanShowInters();
        ads.ShowInterstNew("", false);
        if (opens) UpdateManager.Instance.StartRoutine(Pause());
    }

    /// <param name="position">The banner has one place.</param>
    public void ShowBanner(int position) => AdsManager.Instance?.ShowBanner(BannerPosition, true);

    public void HideBanner() => AdsManager.Instance?.HideBanner();

    private IEnumerator Pause()
    {
        Log.Info("暂停游戏---开始");
        pauses++;
        Host.Clock.Scale = 0;
        Host.Events.Enabled = false;
        yield return Wait.RealSeconds(PauseSeconds);
        if (--pauses > 0) yield break;
        Host.Events.Enabled = true;
        Host.Clock.Scale = EngineSettings.TimeScale;
        Log.Info("激活游戏---开始 ");
    }
}

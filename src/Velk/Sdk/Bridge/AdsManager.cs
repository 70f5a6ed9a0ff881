namespace Velk.Sdk;

/// <summary>Advertisements; there are none yet.</summary>
public sealed class AdsManager
{
    public static AdsManager? Instance => null;

    /// <summary>The game and its mode, as reports name them.</summary>
    public string GameName = "";

    public void ShowBanner(int position, bool filterHighMemorySDK) { }

    public void HideBanner() { }

    /// <summary>Whether an interstitial would open now.</summary>
    public bool IsCanShowInters() => false;

    public void ShowInterstNew(string interName, bool isPauseGame) { }
}

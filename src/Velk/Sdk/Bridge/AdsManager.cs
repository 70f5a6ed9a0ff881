namespace Velk.Sdk;

/// <summary>Advertisements; there are none yet.</summary>
public sealed class AdsManager
{
    public static AdsManager? Instance => null;

    /// <summary>The game and its mode, as reports name them.</summary>
    public string GameName = "";

    public void HideBanner() { }
}

namespace Velk.Sdk;

public sealed class WXCreateRewardedVideoAdParam
{
    public string adUnitId = "";

    /// <summary>Whether there may be several of them.</summary>
    public bool multiton;
}

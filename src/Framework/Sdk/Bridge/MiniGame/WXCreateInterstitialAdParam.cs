namespace Velk.Sdk;

public sealed class WXCreateInterstitialAdParam
{
    public string adUnitId = "";
}

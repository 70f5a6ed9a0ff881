namespace Velk.Sdk;

/// <summary>Services that all games share; the table of addresses knows them by these names.</summary>
public enum JqmSDKBiz
{
    adscfg,
    Event,
    remotecfg,
    rn,
    feedback,
    codeman,
    bestword,
    bvcfg,
    datatrack,
    announcement,
    utils,
    utils4,
    adsreport,
}

namespace Velk.Sdk;

/// <summary>Services of the device that can be switched off.</summary>
public enum SDKOpenFunction
{
    AdsVideo = 5,
    DesignMode = 6,
}

namespace Velk.Sdk;

/// <summary>Tells which services of the device are switched on; so far none is.</summary>
public static class SDKExtension
{
    /// <param name="isRefresh">Whether the device is asked again.</param>
    public static bool IsOpen(SDKOpenFunction function, bool isRefresh) => false;
}

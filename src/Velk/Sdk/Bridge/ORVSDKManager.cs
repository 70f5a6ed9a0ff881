namespace Velk.Sdk;

/// <summary>Starts the services of the device. None answers yet.</summary>
public sealed class ORVSDKManager
{
    public static void InitSDK() { }
}

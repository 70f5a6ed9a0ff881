namespace Velk.Sdk;

/// <summary>Starts the services of the device. None answers yet.</summary>
public sealed class ORVSDKManager
{
    private static readonly PerGame<ORVSDKManager> instance = new(static () => new());

    public static ORVSDKManager Instance => instance.Value;

    /// <summary>The platform, when the game runs as a mini-game.</summary>
    public ISDK? otherPlatformSdk;

    public static void InitSDK() { }

    /// <param name="onStart">Told the name of the game when the platform asks for one.</param>
    public void AdddStartGameAction(Action<string> onStart) { }
}

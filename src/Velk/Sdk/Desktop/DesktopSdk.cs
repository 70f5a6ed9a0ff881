using System.Collections;
using System.Globalization;

namespace Velk.Sdk;

/// <summary>
/// A desktop in the place of a phone: answers what it knows, shows what it can, and passes over the rest, such as banners and
/// vibration. It needs no window, so tests play the whole game on it.
/// </summary>
public sealed partial class DesktopSdk : INativeSdk
{
    /// <summary>Online parameters that keep matches and eat-ball levels closed: the hundredth level opens them.</summary>
    public static readonly IReadOnlyDictionary<string, string> LevelsOnly = new Dictionary<string, string> { ["unlock_eat_ball_mode_control"] = "100_100" };

    private readonly GameHost game = GameHost.Current;
    private readonly IDevicePrompts prompts;
    private readonly Dictionary<string, Func<object?[], object?>> methods;
    private readonly Dictionary<string, string> onlineParameters;
    private readonly HashSet<string> unknown = [];

    /// <param name="prompts">What the player sees; null for nothing.</param>
    /// <param name="isTestBuild">Whether testers use it, and not players.</param>
    /// <param name="parameters">Online parameters of the program; a tester's settings go before them.</param>
    public DesktopSdk(IDevicePrompts? prompts = null, bool isTestBuild = false, IReadOnlyDictionary<string, string>? parameters = null)
    {
        onlineParameters = new(parameters ?? new Dictionary<string, string>());
        this.prompts = prompts ?? new NoPrompts();
        IsTestBuild = isTestBuild;
        Settings = DeviceSettings.Load(game.DataFolder);
        foreach ((string name, string value) in Settings.onlineParameters) onlineParameters[name] = value;
        methods = Answers();
    }

    public DeviceSettings Settings { get; }

    public bool IsTestBuild { get; }

    public IDevicePrompts Prompts => prompts;

    public object? Call(string className, string method, object?[] args)
    {
        if (methods.TryGetValue(method, out Func<object?[], object?>? answer)) return answer(args);
        if (unknown.Add(method)) Log.Info($"A desktop has nothing for {method}.");
        return null;
    }

    private static void Send(string message, string text = "") => ORVSDKManager.Instance.SendNative(message, text);
}

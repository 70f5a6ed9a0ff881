namespace Velk.Sdk;

/// <summary>
/// A desktop in the place of a phone: answers what it knows, shows what it can, and passes over the rest, such as banners and
/// vibration. It needs no window, so tests play the whole game on it.
/// </summary>
public sealed partial class DesktopSdk : INativeSdk
{
    /// <summary>Online parameters of the program itself: matches offer a long aim line for a video.</summary>
    public static readonly IReadOnlyDictionary<string, string> Tuning = new Dictionary<string, string> { ["velk_calculate"] = "1" };

    private readonly GameHost game = GameHost.Current;
    private readonly Dictionary<string, Func<object?[], object?>> methods;
    private readonly HashSet<string> unknown = [];

    public DesktopSdk()
    {
        Settings = DeviceSettings.Load(game.DataFolder);
        methods = new(Answers().Concat(Requests()).Concat(Reports()));
    }

    /// <summary>What the player sees.</summary>
    public IDevicePrompts Prompts { get; init; } = new NoPrompts();

    /// <summary>The program's own; a tester's settings go before them.</summary>
    public IReadOnlyDictionary<string, string> OnlineParameters { get; init; } = new Dictionary<string, string>();

    /// <summary>Where reports are written; null for nowhere.</summary>
    public EventFile? Events { get; init; }

    public DeviceSettings Settings { get; }

    public object? Call(string className, string method, object?[] args)
    {
        if (methods.TryGetValue(method, out Func<object?[], object?>? answer)) return answer(args);
        if (unknown.Add(method)) Log.Info($"A desktop has nothing for {method}.");
        return null;
    }

    private static Func<object?[], object?> Do(Action<object?[]> action) => args =>
    {
        action(args);
        return null;
    };
}

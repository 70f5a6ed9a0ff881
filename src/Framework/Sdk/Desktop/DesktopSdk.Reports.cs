namespace Velk.Sdk;

// Reports on how the game is played. They stay on this computer.
public sealed partial class DesktopSdk
{
    private IEnumerable<KeyValuePair<string, Func<object?[], object?>>> Reports()
    {
        foreach (string method in (string[])["onEvent", "onEventDuration", "onNewEvent", "trackVideoStatic", "onEventHomeApp"])
            yield return new(method, Do(args => Events?.Add(method, args)));
        foreach (string method in (string[])["onEventOnlyOnce", "onNewEventOnlyOnce"])
            yield return new(method, Do(args => AddOnce(method, args)));
    }

    /// <summary>An event counts once for its name, or for its name and label where it has one.</summary>
    private void AddOnce(string method, object?[] args)
    {
        string key = method == "onEventOnlyOnce" ? $"Device.Once.{args[0]}.{args[1]}" : $"Device.Once.{args[0]}";
        if (game.Preferences.Has(key)) return;
        game.Preferences.Set(key, 1);
        game.Preferences.Save();
        Events?.Add(method, args);
    }
}

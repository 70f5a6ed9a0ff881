namespace GameFramework;

/// <summary>
/// The message bus through which parts of the game talk without knowing each other. A message reaches every listener of
/// its key at once, in the order in which they came; what a listener throws reaches the sender, and the rest hear nothing.
/// </summary>
public static class MsgDispatcher
{
    /// <param name="args">What the sender gave, by place; null when he gave nothing.</param>
    public delegate void EventHandler(object[] args);

    /// <summary>The lists are never changed in place, so a message on its way reaches those who listened when it was sent.</summary>
    private static readonly PerGame<Dictionary<string, EventHandler[]>> listeners = new(static () => []);

    public static void AddEventListener(string key, EventHandler listener)
    {
        Dictionary<string, EventHandler[]> all = listeners.Value;
        all[key] = all.TryGetValue(key, out EventHandler[]? present) ? [.. present, listener] : [listener];
    }

    /// <summary>Takes the last registration of the listener away; one that is not there is no error.</summary>
    public static void RemoveEventListener(string key, EventHandler listener)
    {
        Dictionary<string, EventHandler[]> all = listeners.Value;
        if (!all.TryGetValue(key, out EventHandler[]? present)) return;
        int at = Array.LastIndexOf(present, listener);
        if (at < 0) return;
        if (present.Length == 1) all.Remove(key);
        else all[key] = [.. present.AsSpan(0, at), .. present.AsSpan(at + 1)];
    }

    public static bool HasEventListener(string key) => listeners.Value.ContainsKey(key);

    public static void SendMessage(string key) => SendMessage(key, null);

    public static void SendMessage(string key, params object?[]? args)
    {
        if (!listeners.Value.TryGetValue(key, out EventHandler[]? present)) return;
        foreach (EventHandler listener in present) listener(args!);
    }

    /// <summary>Sends with the key as an additional last argument, for listeners of several keys.</summary>
    public static void SendMessageGetKey(string key, params object?[] args)
    {
        if (HasEventListener(key)) SendMessage(key, [.. args, key]);
    }

    public static void ClearEvent() => listeners.Value = [];
}

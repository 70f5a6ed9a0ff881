using System.Collections;

namespace GameFramework;

/// <summary>The messages that somebody hears, from the moment in which each is listed until he calls <see cref="Remove"/>.</summary>
public sealed class MsgListeners : IEnumerable
{
    private readonly List<(string Key, MsgDispatcher.EventHandler Handler)> listeners = [];

    public void Add(string key, MsgDispatcher.EventHandler handler)
    {
        listeners.Add((key, handler));
        MsgDispatcher.AddEventListener(key, handler);
    }

    /// <summary>Hears none of them any more; others may be listed afterwards.</summary>
    public void Remove()
    {
        foreach ((string key, MsgDispatcher.EventHandler handler) in listeners) MsgDispatcher.RemoveEventListener(key, handler);
        listeners.Clear();
    }

    IEnumerator IEnumerable.GetEnumerator() => listeners.GetEnumerator();
}

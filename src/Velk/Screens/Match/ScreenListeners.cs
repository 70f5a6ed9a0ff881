using System.Collections;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>The messages that a screen hears from the moment in which they are listed until the screen is disposed.</summary>
internal sealed class ScreenListeners : IEnumerable
{
    private readonly List<(string Key, MsgDispatcher.EventHandler Handler)> listeners = [];

    public void Add(string key, MsgDispatcher.EventHandler handler)
    {
        listeners.Add((key, handler));
        MsgDispatcher.AddEventListener(key, handler);
    }

    public void Remove()
    {
        foreach ((string key, MsgDispatcher.EventHandler handler) in listeners) MsgDispatcher.RemoveEventListener(key, handler);
        listeners.Clear();
    }

    IEnumerator IEnumerable.GetEnumerator() => listeners.GetEnumerator();
}

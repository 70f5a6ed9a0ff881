namespace Engine.Desktop.Drawing;

/// <summary>
/// What the graphics card keeps for things of the game: made when one is first drawn, given back when it is destroyed or
/// has not been drawn for half a minute.
/// </summary>
internal sealed class Copies<T, TCopy>(Func<TCopy> create) where T : Thing where TCopy : IDisposable
{
    private const int Patience = 1800, CheckEvery = 60;

    private readonly Dictionary<T, Entry> entries = [];
    private readonly List<T> unused = [];
    private int frame;

    private sealed class Entry(TCopy copy)
    {
        public readonly TCopy Copy = copy;
        public int LastUse;
    }

    public TCopy Of(T thing)
    {
        if (!entries.TryGetValue(thing, out Entry? entry)) entries.Add(thing, entry = new(create()));
        entry.LastUse = frame;
        return entry.Copy;
    }

    public void EndFrame()
    {
        if (++frame % CheckEvery != 0) return;
        foreach ((T thing, Entry entry) in entries)
            if (thing.IsDestroyed || frame - entry.LastUse > Patience) unused.Add(thing);
        foreach (T thing in unused)
        {
            entries[thing].Copy.Dispose();
            entries.Remove(thing);
        }
        unused.Clear();
    }

    public void Clear()
    {
        foreach (Entry entry in entries.Values) entry.Copy.Dispose();
        entries.Clear();
    }
}

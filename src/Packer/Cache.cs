using System.Collections.Concurrent;

namespace Packer;

/// <summary>Results of earlier runs in a folder, each under the name of what it was made from. Any thread may ask.</summary>
internal sealed class Cache(string folder)
{
    private static readonly TimeSpan Kept = TimeSpan.FromDays(7);

    private readonly ConcurrentDictionary<string, byte> used = [];

    /// <summary>The result under that name, or the one that is made now. Null from <paramref name="make"/> is not kept.</summary>
    public byte[]? Get(string name, Func<byte[]?> make)
    {
        string path = Path.Combine(folder, name);
        used.TryAdd(path, 0);
        if (File.Exists(path)) return File.ReadAllBytes(path);
        byte[]? made = make();
        if (made != null) Write(path, made);
        return made;
    }

    /// <summary>Removes what is old and was not asked for in this run.</summary>
    public void Sweep()
    {
        if (!Directory.Exists(folder)) return;
        foreach (string path in Directory.EnumerateFiles(folder))
            if (!used.ContainsKey(path) && DateTime.UtcNow - File.GetLastWriteTimeUtc(path) > Kept) File.Delete(path);
    }

    /// <summary>Puts a file in place in one step, so that a run that is stopped leaves no half of one.</summary>
    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        string beside = $"{path}.{Environment.ProcessId}-{Environment.CurrentManagedThreadId}";
        File.WriteAllBytes(beside, bytes);
        File.Move(beside, path, overwrite: true);
    }
}

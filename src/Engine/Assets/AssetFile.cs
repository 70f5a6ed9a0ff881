using System.Text;
using Engine.Templates;

namespace Engine.Assets;

/// <summary>A file of a bundle that is being made an asset.</summary>
public sealed class AssetFile : IReferences
{
    private readonly GameSettings settings;
    private readonly Func<string, byte[]> read;
    private readonly List<Task> begun;

    internal AssetFile(GameSettings settings, string path, Func<string, byte[]> read) : this(settings, path, read, []) { }

    private AssetFile(GameSettings settings, string path, Func<string, byte[]> read, List<Task> begun)
    {
        (this.settings, this.read, this.begun) = (settings, read, begun);
        (Name, Bytes) = (path[..path.LastIndexOf('.')], read(path));
    }

    /// <summary>Its path without the ending.</summary>
    public string Name { get; }

    public byte[] Bytes { get; }

    public string Text => Encoding.UTF8.GetString(Bytes).TrimStart('\uFEFF');

    public Vocabulary Words => settings.Vocabulary;

    internal List<(Type Type, string Name, Action<Thing> Take)> References { get; } = [];

    /// <summary>The file of the same bundle that has its name and another ending.</summary>
    public AssetFile Beside(string ending) => new(settings, $"{Name}.{ending}", read, begun);

    /// <summary>Puts off work, such as decoding, that is not needed before the asset is used; it begins beside the game now if there are workers.</summary>
    public Func<T> Later<T>(Func<T> work)
    {
        if (!settings.HasWorkers) return work;
        var task = Task.Run(work);
        begun.Add(task);
        return () => task.GetAwaiter().GetResult();
    }

    /// <summary>Waits for all that was put off.</summary>
    internal void Complete() => Task.WaitAll(begun);

    /// <summary>Gives it another asset, from whatever bundle, as soon as both are loaded.</summary>
    public void Refer<T>(string name, Action<T> take) where T : Thing => References.Add((typeof(T), name, found => take((T)found)));
}

using System.Text;
using Engine.Templates;

namespace Engine.Assets;

/// <summary>A file of a bundle that is being made an asset.</summary>
public sealed class AssetFile : IReferences
{
    private readonly GameSettings settings;
    private readonly string path;
    private readonly BundleFile bundle;
    private readonly List<Task> begun;

    internal AssetFile(GameSettings settings, string path, BundleFile bundle) : this(settings, path, bundle, []) { }

    private AssetFile(GameSettings settings, string path, BundleFile bundle, List<Task> begun) =>
        (this.settings, this.path, this.bundle, this.begun) = (settings, path, bundle, begun);

    /// <summary>Its path without the ending.</summary>
    public string Name => path[..path.LastIndexOf('.')];

    public byte[] Bytes => field ??= bundle.Read(path);

    public string Text => Encoding.UTF8.GetString(Bytes).TrimStart('\uFEFF');

    public Vocabulary Words => settings.Vocabulary;

    internal List<(Type Type, string Name, Action<Thing> Take)> References { get; } = [];

    /// <summary>Its first bytes, and how many it has: for kinds that need no more to be known.</summary>
    internal byte[] ReadStart(int count, out long length) => bundle.ReadStart(path, count, out length);

    /// <summary>The file of the same bundle that has its name and another ending.</summary>
    public AssetFile Beside(string ending) => new(settings, $"{Name}.{ending}", bundle, begun);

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

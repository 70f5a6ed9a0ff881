namespace GameFramework;

/// <summary>Loads several assets and tells how many of them are done.</summary>
/// <param name="onProgress">Told the share after each one.</param>
public sealed class ResLoadGroup(Action<float>? onProgress = null)
{
    private readonly Dictionary<string, Func<bool>> loads = [];

    /// <summary>Each load by its path in lower case: whether it is done.</summary>
    public IReadOnlyDictionary<string, Func<bool>> LoadDict => loads;

    private float Progress => loads.Count == 0 ? 1 : (float)loads.Values.Count(static isDone => isDone()) / loads.Count;

    /// <summary>Starts to load an asset, unless the group has it already.</summary>
    public void AddResLoad(string path)
    {
        path = path.ToLowerInvariant();
        if (loads.ContainsKey(path)) return;
        bool isDone = false;
        loads[path] = () => isDone;
        AssetRoad.Load(path, _ =>
        {
            isDone = true;
            OnLoadComplete();
        });
    }

    /// <summary>Ends when all are done, whatever came of them.</summary>
    public async Task WaiteComplete()
    {
        while (Progress < 1) await Wait.Frame;
    }

    private void OnLoadComplete() => onProgress?.Invoke(Progress);
}

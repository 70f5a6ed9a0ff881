namespace GameFramework;

/// <summary>The named parts of a model.</summary>
public sealed class ModelOutlet : Component
{
    private Dictionary<string, Transform?>? nodes;

    public List<ModelOutletInfo> OutletInfos { get; set; } = [];

    /// <summary>Read from the list when somebody first asks; later changes of the list do not count.</summary>
    public IReadOnlyDictionary<string, Transform?> dicOutletInfo => nodes ??= OutletInfos.ToDictionary(static info => info.NodeName, static info => info.transform);

    public Transform? GetNode(string name) => dicOutletInfo.GetValueOrDefault(name);

    public T? GetComponent<T>(string name) where T : class => GetNode(name)?.Object.Get<T>();
}

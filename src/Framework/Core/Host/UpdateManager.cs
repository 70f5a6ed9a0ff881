namespace GameFramework;

/// <summary>
/// Calls code that is no component every frame or every fixed step, and hosts routines that outlive the scenes. Handles
/// may be added and removed at any time, also by one of them: what is removed stops with the next frame.
/// </summary>
public sealed class UpdateManager : Behaviour
{
    public delegate void UpdateHandle();

    private const int LastId = int.MaxValue - 2;

    private static readonly PersistentComponent<UpdateManager> instance = new();

    private readonly List<Registration> forced = [];
    private readonly List<Registration> normal = [];
    private readonly List<Registration> fixedSteps = [];
    private readonly HashSet<int> ids = [];
    private readonly List<int> leavingIds = [];
    private readonly List<UpdateHandle> leavingHandles = [];
    private readonly Dictionary<int, UpdateData> descriptions = [];
    private int idCounter;

    public static UpdateManager Instance => instance.Value;

    /// <summary>While set no handle runs, and removals wait.</summary>
    public bool isPause;

    /// <summary>Milliseconds that a frame is meant to last.</summary>
    public int TimePreFrame { get; set; } = 16;

    /// <returns>The id by which to remove it.</returns>
    public static int AddHandle(UpdateHandle handle) => Instance.Add(Instance.normal, handle);

    /// <summary>Adds one that runs before all normal ones.</summary>
    public static int AddForceHandle(UpdateHandle handle) => Instance.Add(Instance.forced, handle);

    public static int AddFixedHandle(UpdateHandle handle) => Instance.Add(Instance.fixedSteps, handle);

    public static void RemoveHandleById(int id) => Queue(Instance.leavingIds, id);

    /// <summary>Removes the first registration for frames and the first one for fixed steps.</summary>
    public static void RemoveHandle(UpdateHandle handle) => Queue(Instance.leavingHandles, handle);

    /// <summary>Notes what a handle is for.</summary>
    public static void AddUpdateData(int id, string actionName, string handle)
    {
        if (!Instance.descriptions.TryAdd(id, new(actionName, handle))) CLog.Error("重复添加：" + id);
    }

    protected override void OnFrame()
    {
        if (isPause) return;
        RemoveLeaving();
        Run(forced);
        Run(normal);
    }

    protected override void OnFixedStep()
    {
        if (!isPause) Run(fixedSteps);
    }

    private static void Queue<T>(List<T> leaving, T one)
    {
        if (!leaving.Contains(one)) leaving.Add(one);
    }

    private static void Run(List<Registration> registrations)
    {
        for (int i = 0, count = registrations.Count; i < count; i++) registrations[i].Handle();
    }

    private int Add(List<Registration> registrations, UpdateHandle handle)
    {
        int id = idCounter;
        do id++;
        while (!ids.Add(id));
        idCounter = id > LastId ? 0 : id;
        registrations.Add(new(id, handle));
        return id;
    }

    private void RemoveLeaving()
    {
        foreach (int id in leavingIds)
            if (ids.Contains(id) && !Remove(normal, id) && !Remove(forced, id)) Remove(fixedSteps, id);
        leavingIds.Clear();
        foreach (UpdateHandle handle in leavingHandles)
        {
            if (!Remove(normal, handle)) Remove(forced, handle);
            Remove(fixedSteps, handle);
        }
        leavingHandles.Clear();
    }

    private bool Remove(List<Registration> registrations, int id) => RemoveAt(registrations, registrations.FindIndex(one => one.Id == id));

    private bool Remove(List<Registration> registrations, UpdateHandle handle) =>
        RemoveAt(registrations, registrations.FindIndex(one => one.Handle == handle));

    private bool RemoveAt(List<Registration> registrations, int at)
    {
        if (at < 0) return false;
        ids.Remove(registrations[at].Id);
        descriptions.Remove(registrations[at].Id);
        registrations.RemoveAt(at);
        return true;
    }

    private readonly record struct Registration(int Id, UpdateHandle Handle);

    /// <summary>What a handle is for.</summary>
    public sealed record UpdateData(string actionName, string handle);
}

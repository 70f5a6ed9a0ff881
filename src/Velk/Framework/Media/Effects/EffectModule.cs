namespace GameFramework;

/// <summary>Shows effects by the ids of the effect table; none is seen so far.</summary>
public sealed class EffectModule : GameFrameModule
{
    private const float UsualFlight = 1.3f;

    private int lastUid;

    public override int Priority => ModulePriority.EffectModule;

    /// <summary>Shows an effect. It is seen once its template has loaded, and goes by itself when it has ended.</summary>
    /// <param name="parent">Below which it stands; null puts it on the canvas or into the world, as its kind asks.</param>
    /// <returns>The number by which to <see cref="Close"/> it early.</returns>
    public int Show(int id, Transform? parent = null) => Show(id, default, parent);

    /// <param name="position">Its place from its parent.</param>
    /// <param name="sortingLayerId">-1 for the topmost layer.</param>
    /// <param name="sortingOrder">-1 for just above the canvas that it stands on; -9999 leaves all to its template.</param>
    /// <inheritdoc cref="Show(int, Transform)"/>
    public int Show(int id, Vector3 position, Transform? parent = null, int sortingLayerId = -1, int sortingOrder = -1) =>
        Show(id, position, default, default, 0, parent, sortingLayerId, sortingOrder);

    /// <param name="rotation">In degrees about its axes.</param>
    /// <inheritdoc cref="Show(int, Vector3, Transform, int, int)"/>
    public int Show(int id, Vector3 position, Vector3 rotation, Transform? parent = null, int sortingLayerId = -1, int sortingOrder = -1) =>
        Show(id, position, rotation, default, 0, parent, sortingLayerId, sortingOrder);

    /// <param name="target">The place in the world that it flies or stretches to.</param>
    /// <param name="flyTime">Game seconds of its flight.</param>
    /// <inheritdoc cref="Show(int, Vector3, Vector3, Transform, int, int)"/>
    public int Show(
        int id, Vector3 position, Vector3 rotation, Vector3 target, float flyTime = UsualFlight, Transform? parent = null, int sortingLayerId = -1, int sortingOrder = -1) =>
        ++lastUid;

    /// <summary>Takes an effect away. One that has gone already is no error.</summary>
    public void Close(int uid) { }

    public void CloseAll() { }

    public override void OnInit(object[] args) => InitDone();

    public override void OnStart() { }

    public override void OnUpdate(float elapse, float realElapse) { }

    public override void OnShutdown() => isInit = false;
}

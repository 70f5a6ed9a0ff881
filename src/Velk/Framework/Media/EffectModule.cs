namespace GameFramework;

/// <summary>Shows effects by their ids; none is there yet.</summary>
public sealed class EffectModule : GameFrameModule
{
    public override int Priority => ModulePriority.EffectModule;

    /// <returns>The effect's handle, by which it is closed.</returns>
    public int Show(int id, Vector3 position, Transform? parent = null, int sortingLayerId = -1, int sortingOrder = -1) => 0;

    public void Close(int uid) { }

    public override void OnInit(object[] args) => InitDone();

    public override void OnStart() { }

    public override void OnUpdate(float elapse, float realElapse) { }

    public override void OnShutdown() => isInit = false;
}

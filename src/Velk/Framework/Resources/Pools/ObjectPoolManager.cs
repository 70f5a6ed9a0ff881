namespace GameFramework;

/// <summary>Keeps pools of things that are used again; it has none yet.</summary>
public sealed class ObjectPoolManager : GameFrameModule
{
    public override int Priority => ModulePriority.ObjectPoolPriority;

    public override void OnInit(object[] args) => InitDone();

    public override void OnStart() { }

    public override void OnUpdate(float elapse, float realElapse) { }

    public override void OnShutdown() => isInit = false;
}

namespace GameFramework;

/// <summary>Loads whole bundles; it has none to load yet.</summary>
public sealed class ResourcesModule : GameFrameModule
{
    public override int Priority => ModulePriority.AssetbundleModule - 1;

    public override void OnInit(object[] args) => InitDone();

    public override void OnStart() { }

    public override void OnUpdate(float elapse, float realElapse) { }

    public override void OnShutdown() => isInit = false;
}

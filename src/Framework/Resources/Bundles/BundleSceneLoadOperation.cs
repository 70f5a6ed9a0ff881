namespace GameFramework;

/// <summary>Loads a scene from a bundle, in place of the present ones or beside them. It needs its bundles until it ends.</summary>
public sealed class BundleSceneLoadOperation(string levelName, bool isAdditive) : BundleOperation
{
    private SceneLoad? load;

    /// <summary>While false the scene is held back, and the load is not done.</summary>
    public bool AllowActivation { get; set; } = true;

    protected override void Begin(LoadedBundle bundle) => load = Host.Scenes.LoadLater(levelName, isAdditive);

    protected override bool Continue()
    {
        load!.AllowActivation = AllowActivation;
        Progress = load.Progress;
        if (load.HasFailed) Fail();
        else if (load.Scene != null) load.Scene.Ended += GiveBack;
        return load.IsDone;
    }
}

using System.Collections;

namespace GameFramework;

/// <summary>Loads a scene, anew for every request.</summary>
public sealed class SceneLoader : ResLoader
{
    private ResourcesModule.LoadProgressHandler? onProgress;

    internal SceneLoader() { }

    internal string LevelName { get; set; } = "";

    internal bool IsAdditive { get; set; }

    internal void AddProgress(ResourcesModule.LoadProgressHandler? progress) => onProgress += progress;

    internal override bool Start()
    {
        state = LoadState.State_Loading;
        return base.Start();
    }

    internal override IEnumerator Load() => SceneLoading.Load(bundlePath, LevelName, IsAdditive, progress => onProgress?.Invoke(progress), stands =>
    {
        onProgress = null;
        state = stands ? LoadState.State_Complete : LoadState.State_Error;
        Answer(new(bundlePath, bundle: null));
    });
}

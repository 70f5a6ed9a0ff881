using System.Collections;

namespace GameFramework;

/// <summary>Loads scenes from their bundles for all that offer it.</summary>
internal static class SceneLoading
{
    /// <param name="onProgress">Told at the end of each frame how far it is, and at last 1.</param>
    /// <param name="onDone">Told whether the scene stands.</param>
    public static IEnumerator Load(string bundleName, string levelName, bool isAdditive, Action<float>? onProgress, Action<bool> onDone)
    {
        double start = Host.Clock.RealNow;
        BundleSceneLoadOperation load = BundleManager.LoadLevelAsync(bundleName, levelName, isAdditive);
        while (!load.IsDone)
        {
            yield return Wait.EndOfFrame;
            if (!load.IsDone) onProgress?.Invoke(load.Progress);
        }
        onProgress?.Invoke(1);
        if (load.HasFailed) CLog.Error($"The scene {levelName} could not be loaded from {bundleName}.");
        else Log.Info($"Finished loading scene {levelName} in {(float)(Host.Clock.RealNow - start)} seconds");
        Log.Info("当前场景 " + Host.Scenes.Active.Name);
        onDone(!load.HasFailed);
    }
}

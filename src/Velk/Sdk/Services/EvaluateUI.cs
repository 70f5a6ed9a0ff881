namespace Velk.Sdk;

/// <summary>The screen that asks for a rating; there is none yet.</summary>
public static class EvaluateUI
{
    /// <param name="kind">One of <see cref="SdkDefine.EvaluateDefine"/>.</param>
    /// <param name="screen">What to show; null for the usual screen.</param>
    public static void Show(string kind, SceneObject? screen, Action? onClosed) { }
}

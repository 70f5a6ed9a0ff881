namespace GameFramework;

/// <summary>How a screen comes and goes.</summary>
public enum EUIAnim
{
    None,
    FadeIn,
    FadeOut,
    ScaleIn,
    ScaleOut,
    /// <summary>The screen moves itself: see <see cref="BaseUI.OpenAnimCustomize"/>.</summary>
    Customize,
}

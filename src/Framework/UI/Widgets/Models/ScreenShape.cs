namespace GameFramework;

/// <summary>How much taller the screen is than the one for which effects were made.</summary>
internal static class ScreenShape
{
    public const float DesignWidth = 1080, DesignAspect = DesignWidth / 1920;

    public static float Aspect => Host.Screen.Width / Host.Screen.Height;

    /// <summary>The size that an effect keeps; all of it on screens that are as wide or wider.</summary>
    public static float Share(float designAspect, float screenAspect) => Math.Min(1, screenAspect / designAspect);
}

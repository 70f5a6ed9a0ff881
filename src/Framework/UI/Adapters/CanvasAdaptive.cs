using System.Collections;
using Engine.UI;

namespace GameFramework;

/// <summary>
/// Stands on the UI canvas and lets it follow the screen: a screen higher than the design shows more above and below, a
/// wider one more at the sides. It tells the rest of the framework whether the design is upright.
/// </summary>
public sealed class CanvasAdaptive : Behaviour
{
    private AspectFitter aspectFitter = null!;
    private CanvasScaler canvasScaler = null!;
    private float lastRatio, whRatioConst;

    /// <summary>How far the canvas follows the screen's height when its width leads.</summary>
    public float widthControlsHeightFactor = 0;

    /// <summary>The same when its height leads.</summary>
    public float heightControlsWidthFactor = 1;

    /// <summary>Whether all screens stay in a column in the middle when the height leads.</summary>
    public bool isHeightCtrWidthFixedWidth = true;

    protected override void OnWake()
    {
        (canvasScaler, aspectFitter) = (Need<CanvasScaler>(), Object.GetOrAdd<AspectFitter>());
        Vector2 design = canvasScaler.ReferenceSize;
        whRatioConst = design.X / design.Y;
        AppSetting.IsPortrait = design.X < design.Y;
        AppSetting.isHeightCtrWidthFixedWidth = isHeightCtrWidthFixedWidth;
        Adapt();
    }

    protected override void OnFrame()
    {
        if (Game.Screen.Width / Game.Screen.Height != lastRatio) Adapt();
    }

    private void Adapt()
    {
        lastRatio = Game.Screen.Width / Game.Screen.Height;
        bool widthLeads = !AppSetting.IsPortrait || lastRatio <= whRatioConst;
        canvasScaler.Match = widthLeads ? widthControlsHeightFactor : heightControlsWidthFactor;
        (aspectFitter.Mode, aspectFitter.Ratio) = (widthLeads ? AspectMode.WidthControlsHeight : AspectMode.HeightControlsWidth, lastRatio);
        StartRoutine(LogDesignResolution());
    }

    private IEnumerator LogDesignResolution()
    {
        yield return Wait.Seconds(1);
        Vector2 design = canvasScaler.ReferenceSize, screen = Game.Screen.Size;
        Log.Info($"DesignResolutionInfo:{{designWidth={design.X}, designHeight={design.Y} , scaleX=0，scaleY=0，scaleWidth={screen.X}, scaleHeight={screen.Y}}}");
    }
}

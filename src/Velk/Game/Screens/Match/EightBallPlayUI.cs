using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>What stands around the table of a match; it is empty so far.</summary>
public sealed class EightBallPlayUI : BaseUI, PlayUITest
{
    /// <summary>The lower edge of the place for the player's cue, in the world, like the next two.</summary>
    public float MaskPosY => 0;

    public float MaskPosMinX => 0;

    public float MaskPosMaxX => 0;

    public Vector2 GetRulerPos() => default;

    public Vector2 GetPowerSliderPos() => default;

    public void ClosePowerSlider() { }
}

namespace NewVelk.UI.MainMenu;

/// <summary>How the button for the long aim line looks.</summary>
public enum ForecastLineDynamicEffectEnum
{
    None,

    /// <summary>It breathes, and can be pressed.</summary>
    Idle,

    /// <summary>The line is on.</summary>
    Activate,
}

namespace NewVelk.UI.MainMenu;

/// <summary>A screen that stands around a table in play, as the lessons see it. Places count from the middle of the screen.</summary>
public interface PlayUITest
{
    Vector2 GetRulerPos();

    Vector2 GetPowerSliderPos();

    /// <summary>Hides the power slider until the ruler has been learnt.</summary>
    void ClosePowerSlider();
}

using Engine.UI;

namespace NewVelk.UI.MainMenu;

/// <summary>Moves the power slider by itself, to show the player the gesture. A clip calls when.</summary>
public sealed class PowerGuide : Behaviour
{
    private const float PullPerSecond = 0.25f, ReturnPerSecond = 3;

    private Slider? slider;
    private bool isDragging;

    public void DragSlider() => isDragging = true;

    public void DragEnd() => isDragging = false;

    protected override void OnFrame()
    {
        slider = slider.OrNull() ?? Game.Scenes.Find("PowerSlider")?.Get<Slider>();
        if (slider != null) slider.Value += Game.Clock.Delta * (isDragging ? PullPerSecond : -ReturnPerSecond);
    }
}

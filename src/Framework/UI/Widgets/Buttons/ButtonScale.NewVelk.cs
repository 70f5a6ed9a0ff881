namespace NewVelk;

/// <summary>The same, more gently.</summary>
/// <inheritdoc/>
public sealed class ButtonScale : GameFramework.ButtonScale
{
    public ButtonScale() => pressed = new(0.9f);
}

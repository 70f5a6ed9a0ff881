using Engine.UI;

namespace GameFramework;

/// <summary>
/// Lets a counter or a switch swell back from a larger size whenever its text or picture changes. It takes real time, so
/// that it also works while the game stands still.
/// </summary>
public sealed class Swell : Behaviour
{
    private object? shown;
    private Vector3 size;
    private float elapsed = float.MaxValue;

    /// <summary>The size from which it comes back.</summary>
    public float From { get; set; } = 1.3f;

    public float Seconds { get; set; } = 0.2f;

    private object? Shown => Get<Graphic>() switch
    {
        Label label => label.Text,
        Image image => image.ActiveSprite,
        _ => null,
    };

    protected override void OnStart() => shown = Shown;

    protected override void OnLateFrame()
    {
        bool isNew = !Equals(Shown, shown);
        if (isNew) Begin();
        if (elapsed >= Seconds) return;
        if (!isNew) elapsed += Game.Clock.RealDelta;
        bool isHidden = Transform.LocalScale == Vector3.Zero;
        if (isHidden) elapsed = Seconds;
        else Transform.LocalScale = size * (From + (1 - From) * Ease.OutBack.At(Math.Min(1, elapsed / Seconds)));
    }

    private void Begin()
    {
        shown = Shown;
        if (elapsed >= Seconds) size = Transform.LocalScale;
        elapsed = 0;
    }
}

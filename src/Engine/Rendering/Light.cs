namespace Engine.Rendering;

/// <summary>Lights what lies around it, as far as its material is lit.</summary>
public sealed class Light : Component
{
    public Color Color { get; set; } = Color.White;

    public float Strength { get; set; } = 1;

    /// <summary>How far it reaches, in units of the world.</summary>
    public float Range { get; set; } = 10;

    internal LightSource Source => new(Transform.Position, new(Color.R * Strength, Color.G * Strength, Color.B * Strength), Range);

    private protected override void Activated() => Game.Painter.Add(this);

    private protected override void Deactivated() => Game.Painter.Remove(this);
}

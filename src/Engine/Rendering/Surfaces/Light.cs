using System.Numerics;

namespace Engine.Rendering;

/// <summary>
/// Lights what lies around it, as far as its material is lit. For a table that is not, it shows as a picture that lies flat,
/// however its object turns.
/// </summary>
public sealed class Light : SurfaceRenderer
{
    private readonly SpriteMesh mesh = new();

    public float Strength { get; set; } = 1;

    /// <summary>How far it reaches, in units of the world.</summary>
    public float Range { get; set; } = 10;

    /// <summary>What it throws on the table, as large as the sprite is for a range of 1; null for nothing.</summary>
    public Sprite? Glow { get; set; }

    internal LightSource Source => new(Transform.Position, new(Color.R * Strength, Color.G * Strength, Color.B * Strength), Range);

    public override void Draw(Camera camera, View view)
    {
        if (Glow.Exists()) view.Calls.Add(Call(camera, mesh.Of(Glow), Ground.Lay(Range) * Matrix4x4.CreateTranslation(Transform.Position), Glow.Texture));
    }
}

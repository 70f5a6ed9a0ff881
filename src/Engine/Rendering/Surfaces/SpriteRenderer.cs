namespace Engine.Rendering;

/// <summary>What a sprite mask does to a sprite in its range.</summary>
public enum Masking { None, Inside, Outside }

/// <summary>Shows a sprite in the world, standing in its object's x and y, with its pivot at the object's place.</summary>
public sealed class SpriteRenderer : SurfaceRenderer
{
    private readonly SpriteMesh mesh = new();

    public Sprite? Sprite { get; set; }

    public bool FlipX { get; set; }

    public bool FlipY { get; set; }

    /// <summary>Whether it shows only inside or only outside of the <see cref="SpriteMask"/> that covers its sorting order.</summary>
    public Masking Masking { get; set; }

    public override void Draw(Camera camera, View view)
    {
        if (!Sprite.Exists()) return;
        DrawCall call = Call(camera, mesh.Of(Sprite, FlipX, FlipY), Transform.World, Sprite.Texture);
        if (Masking == Masking.None || Game.Painter.FindMask(this) is not { } mask)
        {
            if (Masking != Masking.Inside) view.Calls.Add(call);
            return;
        }
        mask.Add(view, StencilUse.Open);
        view.Calls.Add(call with { Stencil = Masking == Masking.Inside ? StencilUse.Inside : StencilUse.Outside, StencilLevel = 1 });
        mask.Add(view, StencilUse.Close);
    }
}

/// <summary>The rectangle of a sprite, built anew only when the sprite changes.</summary>
internal sealed class SpriteMesh
{
    private readonly Mesh mesh = new();
    private (Sprite? Sprite, bool FlipX, bool FlipY) shown;

    public Mesh Of(Sprite sprite, bool flipX = false, bool flipY = false)
    {
        if (shown == (sprite, flipX, flipY)) return mesh;
        shown = (sprite, flipX, flipY);
        mesh.Clear();
        mesh.AddSprite(sprite, flipX, flipY);
        return mesh;
    }
}

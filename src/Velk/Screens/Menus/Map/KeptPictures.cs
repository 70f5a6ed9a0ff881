using Engine.Rendering;

namespace NewVelk;

/// <summary>
/// Draws nothing of some pictures, again and again: so they stay on the graphics card although they lie outside of the screen,
/// and none has to be brought there while the player scrolls to it.
/// </summary>
public sealed class KeptPictures : Renderer
{
    private readonly Mesh speck = new();
    private int ready;

    public List<Sprite> pictures { get; set; } = [];

    public override void Draw(Camera camera, View view)
    {
        if (speck.VertexCount == 0) speck.AddQuad(default, default, Color.White.Packed);
        ready = Math.Min(ready + 1, pictures.Count); // one more in each frame
        for (int i = 0; i < ready; i++)
            view.Calls.Add(new() { Mesh = speck, World = Transform.World, Material = Material.Plain, Texture = pictures[i].Texture, Alpha = 1 });
    }

    protected override void OnEnable() => ready = 0;
}

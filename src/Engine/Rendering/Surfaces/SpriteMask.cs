namespace Engine.Rendering;

/// <summary>
/// An invisible sprite within or around which others show. It covers the sprites of its sorting layer whose order lies
/// between its own and the front one, both included.
/// </summary>
public sealed class SpriteMask : Renderer
{
    private readonly SpriteMesh mesh = new();

    public Sprite? Sprite { get; set; }

    public int FrontSortingOrder { get; set; }

    public override void Draw(Camera camera, View view) { }

    internal bool Covers(Renderer renderer) =>
        Sprite.Exists() && renderer.SortingLayer == SortingLayer && renderer.SortingOrder >= SortingOrder && renderer.SortingOrder <= FrontSortingOrder;

    internal void Add(View view, StencilUse use) => view.Calls.Add(new()
    {
        Mesh = mesh.Of(Sprite!), World = Transform.World, Material = Material.Plain, Texture = Sprite!.Texture, Alpha = 1, Stencil = use, IsInvisible = true,
    });
}

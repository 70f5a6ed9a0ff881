using System.Numerics;
using Engine.Rendering;

namespace Engine.Desktop.Drawing;

/// <summary>What a window shows beside the phone. Any part may be missing.</summary>
/// <param name="Tile">Repeats over the whole window.</param>
/// <param name="Night">Lies over it, as large as the window.</param>
/// <param name="Side">Stands at the phone's left edge and, mirrored, at its right one.</param>
public sealed record Backdrop(Texture? Tile = null, Texture? Night = null, Texture? Side = null)
{
    private static readonly Color Dark = Color.Hex("08131B");

    /// <summary>The window's height for which the pictures were made.</summary>
    private const float MadeFor = 1440;

    internal void Plan(DrawPlan plan, int width, int height, PixelRect phone)
    {
        var toClip = Matrix4x4.CreateOrthographicOffCenterLeftHanded(0, width, 0, height, -1, 1);
        float scale = height / MadeFor;
        plan.Begin(width, height, new(width, height));
        plan.Fill(Dark);
        Add(Tile, new(0, 0, width, height), Tile == null ? default : new(0, 0, width / scale / Tile.Width, height / scale / Tile.Height));
        Add(Night, new(0, 0, width, height), new(0, 0, 1, 1));
        float edge = Side == null ? 0 : Side.Width * scale;
        Add(Side, new(phone.X - edge, 0, edge, height), new(0, 0, 1, 1));
        Add(Side, new(phone.X + phone.Width, 0, edge, height), new(1, 0, -1, 1));
        plan.Finish();

        void Add(Texture? texture, Rect place, Rect uv)
        {
            if (texture == null) return;
            var mesh = new Mesh();
            mesh.AddQuad(place, uv, uint.MaxValue);
            plan.Add(new() { Mesh = mesh, World = Matrix4x4.Identity, Material = Material.Plain, Texture = texture, Alpha = 1 }, toClip);
        }
    }
}

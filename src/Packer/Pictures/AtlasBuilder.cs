using System.Runtime.InteropServices;
using Engine;
using Engine.Rendering;

namespace Packer.Pictures;

/// <summary>Puts drawings side by side on one page.</summary>
internal static class AtlasBuilder
{
    private const int LongestPage = 4096;

    /// <summary>So far a drawing's edge goes on beyond it: what is drawn smaller or between two pixels never mixes with a neighbour.</summary>
    private const int Margin = 4;

    /// <summary>The sprites of an atlas, all cut from one texture; null when the drawings need more room than a page has.</summary>
    public static List<Sprite>? Build(IReadOnlyList<(Picture Picture, Drawing Drawing)> pictures)
    {
        (int, int)[] sizes = [.. pictures.Select(one => (one.Drawing.Width + 2 * Margin, one.Drawing.Height + 2 * Margin))];
        if (Shelf.Lay(sizes, LongestPage) is not var (width, height, places)) return null;
        (width, height) = (width + width % 2, height + height % 2); // so that it can be halved
        byte[] pixels = new byte[width * height * 4];
        for (int i = 0; i < pictures.Count; i++) Copy(pictures[i].Drawing, pixels, width, places[i].X, places[i].Y);
        var texture = new Texture(width, height, pixels);

        var sprites = new List<Sprite>();
        for (int i = 0; i < pictures.Count; i++)
        {
            (Picture picture, Drawing drawing) = pictures[i];
            var place = new Rect(places[i].X + Margin, height - places[i].Y - Margin - drawing.Height, drawing.Width, drawing.Height);
            sprites.AddRange(picture.Names.Select(name => new Sprite(texture, place)
            {
                Name = name,
                Size = drawing.Frame.Size,
                Pivot = new(drawing.Frame.Anchor.X / drawing.Frame.Size.X, 1 - drawing.Frame.Anchor.Y / drawing.Frame.Size.Y),
                Border = new(picture.Slices.Across, picture.Slices.Upright, picture.Slices.Across, picture.Slices.Upright),
            }));
        }
        return sprites;
    }

    /// <summary>Copies a drawing and carries its outermost pixels on into the margin.</summary>
    private static void Copy(Drawing drawing, byte[] page, int pageWidth, int left, int top)
    {
        Span<uint> to = MemoryMarshal.Cast<byte, uint>(page.AsSpan());
        ReadOnlySpan<uint> from = MemoryMarshal.Cast<byte, uint>(drawing.Pixels);
        for (int y = 0; y < drawing.Height + 2 * Margin; y++)
        {
            ReadOnlySpan<uint> row = from.Slice(Math.Clamp(y - Margin, 0, drawing.Height - 1) * drawing.Width, drawing.Width);
            Span<uint> line = to.Slice((top + y) * pageWidth + left, drawing.Width + 2 * Margin);
            line[..Margin].Fill(row[0]);
            row.CopyTo(line[Margin..]);
            line[^Margin..].Fill(row[^1]);
        }
    }
}

using System.Runtime.InteropServices;
using Engine;
using Engine.Rendering;

namespace Packer.Pictures;

/// <summary>Puts drawings on pages: those of one folder together, large ones alone.</summary>
internal static class AtlasBuilder
{
    /// <summary>A picture of more pixels than this lies on a page of its own, so that it is in memory only where it is shown.</summary>
    private const int Large = 600_000;

    private const int LongestPage = 4096;

    /// <summary>So far a drawing's edge goes on beyond it: what is drawn smaller or between two pixels never mixes with a neighbour.</summary>
    private const int Margin = 4;

    public static SpriteAtlas Build(string name, IReadOnlyList<(PictureUse Use, Drawing Drawing, SvgFrame Frame)> pictures)
    {
        var sprites = new List<Sprite>();
        foreach (var page in pictures.GroupBy(picture => IsLarge(picture.Drawing) ? picture.Use.File.Path : Path.GetDirectoryName(picture.Use.File.Path)!))
            sprites.AddRange(Page($"{name}-{Path.GetFileNameWithoutExtension(page.Key)}", [.. page]));
        return new SpriteAtlas(sprites) { Name = name };
    }

    private static bool IsLarge(Drawing drawing) => drawing.Width * drawing.Height > Large;

    private static IEnumerable<Sprite> Page(string name, IReadOnlyList<(PictureUse Use, Drawing Drawing, SvgFrame Frame)> pictures)
    {
        int margin = pictures.Count == 1 ? 0 : Margin;
        var (width, height, places) = Shelf.Lay([.. pictures.Select(picture => (picture.Drawing.Width + 2 * margin, picture.Drawing.Height + 2 * margin))], LongestPage)
            ?? throw new InvalidOperationException($"The pictures of {name} need more room than a page has.");
        byte[] pixels = new byte[width * height * 4];
        for (int i = 0; i < pictures.Count; i++) Copy(pictures[i].Drawing, pixels, width, places[i].X, places[i].Y, margin);
        var texture = new Texture(width, height, pixels) { Name = name };
        for (int i = 0; i < pictures.Count; i++)
        {
            (PictureUse use, Drawing drawing, SvgFrame frame) = pictures[i];
            var place = new Rect(places[i].X + margin, height - places[i].Y - margin - drawing.Height, drawing.Width, drawing.Height);
            foreach (string called in use.Names)
                yield return new(texture, place)
                {
                    Name = called,
                    Size = frame.Size,
                    Pivot = new(frame.Anchor.X / frame.Size.X, 1 - frame.Anchor.Y / frame.Size.Y),
                    Border = new(use.Slices.Across, use.Slices.Upright, use.Slices.Across, use.Slices.Upright),
                };
        }
    }

    /// <summary>Copies a drawing and carries its outermost pixels on into the margin.</summary>
    private static void Copy(Drawing drawing, byte[] page, int pageWidth, int left, int top, int margin)
    {
        Span<uint> to = MemoryMarshal.Cast<byte, uint>(page.AsSpan());
        ReadOnlySpan<uint> from = MemoryMarshal.Cast<byte, uint>(drawing.Pixels);
        for (int y = 0; y < drawing.Height + 2 * margin; y++)
        {
            ReadOnlySpan<uint> row = from.Slice(Math.Clamp(y - margin, 0, drawing.Height - 1) * drawing.Width, drawing.Width);
            Span<uint> line = to.Slice((top + y) * pageWidth + left, drawing.Width + 2 * margin);
            line[..margin].Fill(row[0]);
            row.CopyTo(line[margin..]);
            line[^margin..].Fill(row[^1]);
        }
    }
}

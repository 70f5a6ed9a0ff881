namespace Packer.Pictures;

/// <summary>Lays rectangles into one of a given width, each as low as the skyline of those before it allows.</summary>
internal static class Shelf
{
    /// <summary>Places for all sizes in the smallest page, no side longer than <paramref name="longest"/>; null when there is none.</summary>
    public static (int Width, int Height, (int X, int Y)[] Places)? Lay(IReadOnlyList<(int Width, int Height)> sizes, int longest)
    {
        int least = sizes.Max(size => size.Width), area = sizes.Sum(size => size.Width * size.Height);
        (int Width, int Height, (int X, int Y)[] Places)? best = null;
        int narrowest = Math.Max(least, (int)Math.Sqrt(area) / 2), widest = Math.Min(longest, Math.Max(least, (int)Math.Sqrt(area) * 2));
        for (int width = narrowest; width <= widest; width += Math.Max(8, width / 24))
        {
            (int height, (int X, int Y)[] places) = Lay(sizes, width, longest);
            if (height <= longest && (best is not { } other || width * height < other.Width * other.Height)) best = (width, height, places);
        }
        return best;
    }

    private static (int Height, (int X, int Y)[] Places) Lay(IReadOnlyList<(int Width, int Height)> sizes, int width, int longest)
    {
        var places = new (int X, int Y)[sizes.Count];
        var skyline = new List<(int X, int Width, int Y)> { (0, width, 0) };
        int height = 0;
        foreach (int index in Enumerable.Range(0, sizes.Count).OrderByDescending(i => sizes[i].Height).ThenByDescending(i => sizes[i].Width))
        {
            (int wide, int high) = sizes[index];
            (int X, int Y) place = (0, int.MaxValue);
            foreach ((int x, _, _) in skyline)
            {
                if (x + wide > width) break;
                int y = skyline.Where(step => step.X < x + wide && step.X + step.Width > x).Max(step => step.Y);
                if (y < place.Y) place = (x, y);
            }
            places[index] = place;
            height = Math.Max(height, place.Y + high);
            if (height > longest) return (height, places);
            Raise(skyline, place.X, wide, place.Y + high);
        }
        return (height, places);
    }

    private static void Raise(List<(int X, int Width, int Y)> skyline, int x, int width, int y)
    {
        int end = x + width, first = skyline.FindIndex(step => step.X + step.Width > x),
            after = skyline.FindIndex(step => step.X + step.Width >= end) + 1;
        (int X, int Width, int Y) last = skyline[after - 1];
        skyline.RemoveRange(first, after - first);
        skyline.Insert(first, (x, width, y));
        if (last.X + last.Width > end) skyline.Insert(first + 1, (end, last.X + last.Width - end, last.Y));
    }
}

using System.Globalization;
using Packer.Reading;

namespace Packer.Tables;

/// <summary>A table's file in words. A curve in it comes as the many short cushions that it is made of.</summary>
internal static class TableLines
{
    private const float DegreesOfCushion = 6, Depth = 0.3f;

    public static IEnumerable<(int Number, string[] Words)> Of(ContentFile file)
    {
        foreach ((int number, string line) in file.Lines)
        {
            string[] words = line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            if (Curve(words) is not { } cushions) yield return (number, words);
            else
                foreach (string[] cushion in cushions) yield return (number, cushion);
        }
    }

    /// <summary>Null where the words tell none.</summary>
    private static IEnumerable<string[]>? Curve(string[] words)
    {
        if (words is not ["curve", var middle, ..]) return null;
        float[] numbers = [.. middle.Split(',').Concat(words[2..]).Select(static word =>
            float.TryParse(word, CultureInfo.InvariantCulture, out float number) ? number : float.NaN)];
        if (numbers is not [var x, var z, var radius, var from, var to] || numbers.Any(float.IsNaN)) return null;
        int count = (int)MathF.Ceiling(MathF.Abs(to - from) / DegreesOfCushion);
        return Enumerable.Range(0, count).Select(i => new[] { "cushion", At(i, 0), At(i + 1, 0), At(i + 1, Depth), At(i, Depth) });

        string At(int step, float behind)
        {
            (float sin, float cos) = MathF.SinCos((from + (to - from) * step / count) * MathF.PI / 180);
            return string.Create(CultureInfo.InvariantCulture, $"{x + (radius + behind) * cos:0.####},{z + (radius + behind) * sin:0.####}");
        }
    }
}

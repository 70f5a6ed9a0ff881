/*
 * Translates between indexes in a label's text and points in its rectangle, for drawing the caret
 * and for finding what was clicked. The methods read the composed lines through Lines, which
 * renews the label first, and measure the text within a line with WidthUpTo.
 */
using System.Numerics;
using Engine.Text;

namespace Engine.UI;

/// <summary>Finds the places between the letters of a label, in the space of its rectangle.</summary>
internal static class LabelPlaces
{
    /// <summary>The foot of the place before a character.</summary>
    public static Vector2 PlaceOf(Label label, int index)
    {
        TextLine line = Lines(label)[LineOf(label, index)];
        return label.Layout.Rect.Min + new Vector2(line.Left + WidthUpTo(label, line, index), line.Top - line.Height);
    }

    public static float HeightOf(Label label, int index) => Lines(label)[LineOf(label, index)].Height;

    /// <summary>The place nearest to a point.</summary>
    public static int IndexAt(Label label, Vector2 point)
    {
        List<TextLine> lines = Lines(label);
        Vector2 place = point - label.Layout.Rect.Min;
        // Takes the first line whose foot is below the point, so a point above them all gets the
        // first; one below them all finds none and gets the last.
        int number = lines.FindIndex(line => place.Y > line.Top - line.Height);
        TextLine found = lines[number < 0 ? lines.Count - 1 : number];
        int low = found.Start, high = EndOf(label, found);
        // Halves the range until low and high are neighbours around the point; the nearer one
        // wins, and a tie goes to high.
        while (high - low > 1)
        {
            int middle = (low + high) / 2;
            if (found.Left + WidthUpTo(label, found, middle) > place.X) high = middle;
            else low = middle;
        }
        float before = found.Left + WidthUpTo(label, found, low), after = found.Left + WidthUpTo(label, found, high);
        int nearest = place.X - before < after - place.X ? low : high;
        // Steps back from the middle of a surrogate pair to its start.
        return nearest > 0 && nearest < label.Text.Length && char.IsLowSurrogate(label.Text[nearest]) ? nearest - 1 : nearest;
    }

    /// <summary>The place above or below another one.</summary>
    public static int Beside(Label label, int index, int lines)
    {
        int number = LineOf(label, index) + lines;
        if (number < 0) return 0;
        if (number >= Lines(label).Count) return label.Text.Length;
        Vector2 place = PlaceOf(label, index);
        TextLine target = Lines(label)[number];
        // Aims at the middle of the target line's height, so that IndexAt picks that line.
        return IndexAt(label, new(place.X, label.Layout.Rect.Y + target.Top - target.Height / 2));
    }

    public static int LineOf(Label label, int index)
    {
        List<TextLine> lines = Lines(label);
        // A place where two lines meet belongs to the later one: with starts at 0 and 6, index 6
        // is in the second.
        int number = lines.FindLastIndex(line => line.Start <= index);
        return Math.Max(0, number);
    }

    /// <summary>
    /// Leaves out a closing line break, as the place after it belongs to the next line: "ab\n" from
    /// 0 to 3 ends at 2.
    /// </summary>
    private static int EndOf(Label label, TextLine line) =>
        line.End > line.Start && line.End <= label.Text.Length && label.Text[line.End - 1] == '\n' ? line.End - 1 : line.End;

    private static float WidthUpTo(Label label, TextLine line, int index)
    {
        if (index <= line.Start) return 0;
        string part = label.Text[line.Start..Math.Min(index, EndOf(label, line))];
        return label.PreferredSizeOf(part).X;
    }

    private static List<TextLine> Lines(Label label)
    {
        label.Renew();
        return label.Composed.Lines;
    }
}

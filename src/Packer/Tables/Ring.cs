using static System.Math;

namespace Packer.Tables;

/// <summary>Closed lines of straight sides, clockwise on the screen: what frames are made of.</summary>
internal static class Ring
{
    /// <summary>A corner that turns by less, in degrees, belongs to a curve.</summary>
    public const double Flat = 30;

    public static Point[] Clockwise(Point[] line) =>
        line.Select((corner, i) => Point.Cross(corner, line[(i + 1) % line.Length])).Sum() < 0 ? [.. line.Reverse()] : line;

    public static Point Before(this Point[] line, int corner) => line[(corner + line.Length - 1) % line.Length];

    public static Point After(this Point[] line, int corner) => line[(corner + 1) % line.Length];

    /// <summary>By how many degrees the line turns at a corner: to the right round what it encloses, to the left (below 0) into it.</summary>
    public static double Turn(this Point[] line, int corner)
    {
        Point arriving = Point.Way(line.Before(corner), line[corner]), leaving = Point.Way(line[corner], line.After(corner));
        return Atan2(Point.Cross(arriving, leaving), Point.Dot(arriving, leaving)) * 180 / PI;
    }

    /// <summary>The same line further out, at an even distance.</summary>
    public static Point[] Wider(this Point[] line, double by) => [.. line.Select((corner, i) =>
    {
        Point arriving = Point.Way(line.Before(i), corner), leaving = Point.Way(corner, line.After(i));
        return corner + (arriving + leaving).Left * (by / (1 + Point.Dot(arriving, leaving)));
    })];

    /// <summary>Draws a curve through corners that bend flatly and leaves the others, and the long sides, alone.</summary>
    public static Point[] Smooth(this Point[] line)
    {
        var smooth = new List<Point>();
        for (int i = 0; i < line.Length; i++)
        {
            Point from = line[i], to = line.After(i), start = Direction(line, i, isArriving: false),
                end = Direction(line, (i + 1) % line.Length, isArriving: true);
            double reach = Point.Distance(from, to) * 0.337, bend = Acos(Min(1, Point.Dot(start, end))) * 180 / PI;
            int steps = (int)Max(1, Ceiling(bend / 5));
            for (int step = 0; step < steps; step++)
            {
                double t = (double)step / steps, rest = 1 - t, first = 3 * rest * rest * t, second = 3 * rest * t * t;
                smooth.Add(from * (rest * rest * rest + first) + to * (t * t * t + second) + (start * first - end * second) * reach);
            }
        }
        return [.. smooth];
    }

    public static string Path(this Point[] line) => "M" + string.Join(" L", line) + " Z";

    /// <summary>As a path, corners rounded by one radius (acute ones a little more), those that point inwards by another.</summary>
    public static string Path(this Point[] line, double radius, double inner = 0)
    {
        string path = "";
        for (int i = 0; i < line.Length; i++)
        {
            double turn = line.Turn(i), round = turn > 100 ? radius * 1.3 : turn > 0 ? radius : inner;
            Point corner = line[i], before = line.Before(i), after = line.After(i);
            path += path == "" ? "M" : " L";
            if (round == 0 || Abs(turn) < Flat)
            {
                path += corner;
                continue;
            }
            double half = Tan(Abs(turn) * PI / 360),
                cut = Min(round * half, Min(Point.Distance(before, corner), Point.Distance(corner, after)) / 2);
            string arc = SvgWriter.Number(cut / half);
            path += $"{corner + Point.Way(corner, before) * cut} A{arc} {arc} 0 0 {(turn > 0 ? 1 : 0)} {corner + Point.Way(corner, after) * cut}";
        }
        return path + " Z";
    }

    /// <summary>Where the line runs at a corner; a side much longer than its neighbour stays straight.</summary>
    private static Point Direction(Point[] line, int corner, bool isArriving)
    {
        Point arriving = Point.Way(line.Before(corner), line[corner]), leaving = Point.Way(line[corner], line.After(corner));
        if (Abs(line.Turn(corner)) >= Flat) return isArriving ? arriving : leaving;
        double longer = Point.Distance(line.Before(corner), line[corner]) / Point.Distance(line[corner], line.After(corner));
        return longer > 2 ? arriving : longer < 0.5 ? leaving : Point.Way(default, arriving + leaving);
    }
}

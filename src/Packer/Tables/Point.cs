using static System.Math;

namespace Packer.Tables;

/// <summary>A place on the screen or a way across it, in pixels; y points down.</summary>
internal readonly record struct Point(double X, double Y)
{
    public double Length => Sqrt(X * X + Y * Y);

    /// <summary>To the left of somebody who goes this way: out of a line that runs clockwise.</summary>
    public Point Left => new(Y, -X);

    public static Point operator +(Point a, Point b) => new(a.X + b.X, a.Y + b.Y);

    public static Point operator -(Point a, Point b) => new(a.X - b.X, a.Y - b.Y);

    public static Point operator *(Point a, double by) => new(a.X * by, a.Y * by);

    public static double Dot(Point a, Point b) => a.X * b.X + a.Y * b.Y;

    public static double Cross(Point a, Point b) => a.X * b.Y - a.Y * b.X;

    public static double Distance(Point a, Point b) => (a - b).Length;

    public static Point Between(Point a, Point b, double part) => a + (b - a) * part;

    /// <summary>The way from one to the other, one pixel long.</summary>
    public static Point Way(Point from, Point to) => (to - from) * (1 / Distance(from, to));

    public override string ToString() => $"{SvgWriter.Number(X)} {SvgWriter.Number(Y)}";
}

namespace Engine.Physics;

/// <summary>How two materials' values become one. When they ask for different ways, the later member wins.</summary>
public enum Combine { Average, Minimum, Multiply, Maximum }

/// <summary>Surface of a collider. Give a collider its own instance before changing a shared one.</summary>
public sealed record PhysicsMaterial
{
    public float Friction { get; set; } = 0.6f;
    public float Bounciness { get; set; }
    public Combine FrictionCombine { get; set; }
    public Combine BounceCombine { get; set; }

    public static PhysicsMaterial Default { get; } = new();

    internal static double CombinedFriction(PhysicsMaterial a, PhysicsMaterial b) =>
        Combined(a.Friction, b.Friction, a.FrictionCombine, b.FrictionCombine);

    internal static double CombinedBounciness(PhysicsMaterial a, PhysicsMaterial b) =>
        Combined(a.Bounciness, b.Bounciness, a.BounceCombine, b.BounceCombine);

    private static double Combined(double a, double b, Combine wayA, Combine wayB) =>
        (wayA > wayB ? wayA : wayB) switch
        {
            Combine.Minimum => Math.Min(a, b),
            Combine.Multiply => a * b,
            Combine.Maximum => Math.Max(a, b),
            _ => (a + b) / 2,
        };
}

using System.Numerics;
using Engine.Physics;
using Engine.Physics.Solver;
using NewVelk;

namespace Velk.Tests.Game.Players;

/// <summary>Where a pocket takes balls.</summary>
public sealed record Pocket(Vector2 Centre);

/// <summary>A table of the game as a player keeps it in mind: the same colliders, about the table's middle.</summary>
public sealed class PlayersTable
{
    public const float ClothHeight = -1;

    private readonly List<(Shape Shape, int Layer, PhysicsMaterial Material)> solids = [];
    private readonly List<(Shape Shape, object Owner)> triggers = [];
    private readonly List<(Vector2 Middle, float Radius)> holes = [];

    /// <param name="table">What stands in the game's scene.</param>
    public PlayersTable(SceneObject table)
    {
        Vector3 middle = table.Transform.Position - new Vector3(0, ClothHeight, 0);
        foreach (Engine.Physics.Collider part in table.GetAllBelow<Engine.Physics.Collider>())
        {
            Vector3 at = part.Transform.Position - middle;
            int layer = part.Object.Layer;
            if (part.Get<CollisionMono>() != null)
            {
                var pocket = new Pocket(new(at.X, at.Z));
                Pockets.Add(pocket);
                triggers.Add((Shape.Box(((BoxCollider)part).Size, at), pocket));
            }
            else if (part.Get<KudaiCollision>() is { } mouth)
            {
                triggers.Add((Shape.Sphere(0.02f, at), "mouth"));
                holes.Add((new(at.X, at.Z), mouth.Rim));
            }
            else if (part.IsTrigger || layer == ConstData.FreeBallLayer) continue;
            else solids.Add((ShapeOf(part, at), layer, part.Material));
        }
    }

    public List<Pocket> Pockets { get; } = [];

    /// <summary>Whether a ball that lies there would fall.</summary>
    public bool IsOverHole(Vector2 place)
    {
        foreach ((Vector2 middle, float radius) in holes)
            if (Vector2.DistanceSquared(place, middle) < radius * radius) return true;
        return false;
    }

    private static Shape ShapeOf(Engine.Physics.Collider part, Vector3 at) => part switch
    {
        PrismCollider prism => Shape.Prism(prism.Outline, prism.Bottom + at.Y, prism.Top + at.Y),
        CapsuleCollider post => Shape.Capsule(post.Radius, post.From + at, post.To + at),
        BoxCollider box => Shape.Box(box.Size, box.Center + at),
        _ => throw new NotSupportedException($"No table has a {part.GetType().Name} yet."),
    };

    public void Build(PhysicsWorld world)
    {
        foreach ((Shape shape, int layer, PhysicsMaterial material) in solids) world.AddFixed(shape, layer, material);
        foreach ((Shape shape, object owner) in triggers) world.AddTrigger(shape, ConstData.TableHoleLayer, owner);
    }
}

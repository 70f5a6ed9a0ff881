using System.Numerics;

namespace Engine.Physics;

/// <summary>Two colliders begin to touch.</summary>
/// <param name="Other">The collider that was met.</param>
/// <param name="Normal">Points from the other collider towards the one that is told.</param>
/// <param name="Speed">How fast they closed in.</param>
public readonly record struct Contact(Collider Other, Vector3 Point, Vector3 Normal, float Speed)
{
    /// <summary>The other one's body; null for what cannot move.</summary>
    public Body? Body => Other.Object.Get<Body>();
}

/// <summary>What a cast found.</summary>
/// <param name="Distance">How far the ray or the sphere's centre went.</param>
public readonly record struct Hit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance)
{
    public SceneObject Object => Collider.Object;

    public Body? Body => Collider.Object.Get<Body>();
}

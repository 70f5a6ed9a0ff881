using System.Numerics;
using Engine.Physics.Solver;

namespace Engine.Physics;

public sealed class SphereCollider : Collider
{
    private float radius = 0.5f;
    private Vector3 center;

    public float Radius
    {
        get => radius;
        set => Set(ref radius, value);
    }

    /// <summary>Its place in the object; a body's sphere sits at the object's own.</summary>
    public Vector3 Center
    {
        get => center;
        set => Set(ref center, value);
    }

    private protected override bool MovesWithBody => !IsTrigger && Object.Get<Body>() is { IsActive: true };

    private protected override Shape CreateShape() => Shape.Sphere(radius, center);
}

public sealed class BoxCollider : Collider
{
    private Vector3 size = Vector3.One, center;

    public Vector3 Size
    {
        get => size;
        set => Set(ref size, value);
    }

    public Vector3 Center
    {
        get => center;
        set => Set(ref center, value);
    }

    private protected override Shape CreateShape() => Shape.Box(size, center);
}

/// <summary>Everything within a radius of the line between two points.</summary>
public sealed class CapsuleCollider : Collider
{
    private float radius = 0.5f;
    private Vector3 from = -Vector3.UnitY, to = Vector3.UnitY;

    public float Radius
    {
        get => radius;
        set => Set(ref radius, value);
    }

    public Vector3 From
    {
        get => from;
        set => Set(ref from, value);
    }

    public Vector3 To
    {
        get => to;
        set => Set(ref to, value);
    }

    private protected override Shape CreateShape() => Shape.Capsule(radius, from, to);
}

/// <summary>An upright prism over a convex outline of (x, z) points in order: cloth, cushions, walls.</summary>
public sealed class PrismCollider : Collider
{
    private Vector2[] outline = [new(-0.5f, -0.5f), new(0.5f, -0.5f), new(0.5f, 0.5f), new(-0.5f, 0.5f)];
    private float bottom = -0.5f, top = 0.5f;

    public Vector2[] Outline
    {
        get => outline;
        set => Set(ref outline, value);
    }

    public float Bottom
    {
        get => bottom;
        set => Set(ref bottom, value);
    }

    public float Top
    {
        get => top;
        set => Set(ref top, value);
    }

    private protected override Shape CreateShape() => Shape.Prism(outline, bottom, top);
}

/// <summary>One-sided triangles: balls and casts pass through from behind.</summary>
public sealed class MeshCollider : Collider
{
    private Vector3[] vertices = [Vector3.Zero, Vector3.UnitZ, Vector3.UnitX];
    private int[] triangles = [0, 1, 2];

    public Vector3[] Vertices
    {
        get => vertices;
        set => Set(ref vertices, value);
    }

    public int[] Triangles
    {
        get => triangles;
        set => Set(ref triangles, value);
    }

    private protected override Shape CreateShape() => Shape.Mesh(vertices, triangles);
}

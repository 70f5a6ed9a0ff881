using Engine.Physics.Solver;

namespace Engine.Physics;

/// <summary>
/// A form that balls meet and casts find, at the place, turn and size of its object. On an object with a
/// <see cref="Body"/> a sphere moves; everything else stands still until its object is moved.
/// </summary>
public abstract class Collider : Component
{
    private PhysicsMaterial material = PhysicsMaterial.Default;
    private FixedCollider? solid;
    private bool isTrigger;
    private int seenVersion;

    /// <summary>The surface. Give a collider its own before changing a shared one.</summary>
    public PhysicsMaterial Material
    {
        get => material;
        set
        {
            material = value;
            if (solid != null) solid.Material = value;
        }
    }

    /// <summary>A trigger lets bodies through and reports when they enter and leave.</summary>
    public bool IsTrigger
    {
        get => isTrigger;
        set
        {
            if (isTrigger != value) Set(ref isTrigger, value);
        }
    }

    private protected override void Activated()
    {
        Object.Get<Body>()?.ColliderChanged();
        if (solid == null) Build();
        else solid.Enabled = true;
        Game.Physics.Add(this);
    }

    private protected override void Deactivated()
    {
        if (solid != null) solid.Enabled = false;
        Game.Physics.Remove(this);
        Object.Get<Body>()?.ColliderChanged();
    }

    internal override void TakeDown()
    {
        Release();
        base.TakeDown();
    }

    /// <summary>The form in the object's own space.</summary>
    private protected abstract Shape CreateShape();

    /// <summary>Whether the object's body carries this collider.</summary>
    private protected virtual bool MovesWithBody => false;

    /// <summary>Changes what the form is made of.</summary>
    private protected void Set<T>(ref T member, T value)
    {
        member = value;
        Rebuild();
    }

    internal void Rebuild()
    {
        if (!IsActive) return;
        Release();
        Object.Get<Body>()?.ColliderChanged();
        Build();
    }

    /// <summary>Moves the form to where its object is now.</summary>
    internal void TakePose()
    {
        if (solid == null) return;
        solid.Layer = Object.Layer;
        if (seenVersion == Transform.Version) return;
        seenVersion = Transform.Version;
        solid.Place(Transform.Position, Transform.Rotation, Transform.Scale);
    }

    private void Build()
    {
        if (MovesWithBody) return;
        PhysicsWorld world = Game.Physics.World;
        solid = isTrigger ? world.AddTrigger(CreateShape(), Object.Layer, this) : world.AddFixed(CreateShape(), Object.Layer, material, this);
        seenVersion = Transform.Version - 1;
        TakePose();
    }

    private void Release()
    {
        if (solid != null) Game.Physics.World.Remove(solid);
        solid = null;
    }
}

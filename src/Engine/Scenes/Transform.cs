using System.Numerics;

namespace Engine;

/// <summary>
/// Place, turn and size of a scene object, relative to its parent's. World values are worked out when somebody asks
/// after a change, and kept until the next one.
/// </summary>
public class Transform
{
    private readonly List<Transform> children = [];
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    private Matrix4x4 world = Matrix4x4.Identity;
    private Quaternion rotation = Quaternion.Identity;
    private bool isStale = true;

    /// <summary>The local position as it was last set or, in a layout rectangle, worked out.</summary>
    private protected Vector3 localPosition;

    internal Transform(SceneObject owner) => Object = owner;

    public SceneObject Object { get; }

    public Transform? Parent { get; private set; }

    public IReadOnlyList<Transform> Children => children;

    /// <summary>Rises with every change of the world pose or, for a layout rectangle, of its size.</summary>
    public int Version { get; private set; }

    public virtual Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            Require(value, nameof(LocalPosition));
            localPosition = value;
            Changed();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (!float.IsFinite(value.LengthSquared())) throw new ArgumentException($"{Object.Name}: the rotation {value} is not a turn.");
            localRotation = value;
            Changed();
        }
    }

    /// <summary>The local turn in degrees; see <see cref="Angles"/>.</summary>
    public Vector3 LocalAngles
    {
        get => Angles.Of(LocalRotation);
        set
        {
            Require(value, nameof(LocalAngles));
            LocalRotation = Angles.Turn(value);
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            Require(value, nameof(LocalScale));
            localScale = value;
            Changed();
        }
    }

    public Vector3 Position
    {
        get => World.Translation;
        set
        {
            Require(value, nameof(Position));
            LocalPosition = Parent == null ? value : Parent.ToLocal(value);
        }
    }

    public Quaternion Rotation
    {
        get
        {
            Refresh();
            return rotation;
        }
        set => LocalRotation = Parent == null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    public Vector3 WorldAngles
    {
        get => Angles.Of(Rotation);
        set => Rotation = Angles.Turn(value);
    }

    /// <summary>The size in the world along the object's own axes.</summary>
    public Vector3 Scale
    {
        get
        {
            Matrix4x4 m = World;
            return new(
                new Vector3(m.M11, m.M12, m.M13).Length(), new Vector3(m.M21, m.M22, m.M23).Length(), new Vector3(m.M31, m.M32, m.M33).Length());
        }
    }

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    /// <summary>Takes local points into the world.</summary>
    public Matrix4x4 World
    {
        get
        {
            Refresh();
            return world;
        }
    }

    public Vector3 ToWorld(Vector3 localPoint) => Vector3.Transform(localPoint, World);

    public Vector3 ToLocal(Vector3 worldPoint) =>
        Matrix4x4.Invert(World, out Matrix4x4 inverse) ? Vector3.Transform(worldPoint, inverse) : Vector3.Zero;

    /// <summary>Turns about an axis of the world or of the object itself.</summary>
    public void Rotate(Vector3 axis, float degrees, bool ownAxis = true)
    {
        Quaternion turn = Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), degrees * Angles.ToRadians);
        if (ownAxis) LocalRotation *= turn;
        else Rotation = turn * Rotation;
    }

    /// <summary>Hangs the object under another one, or at the root of its scene.</summary>
    /// <param name="keepWorldPose">Whether it stays where it is in the world, or keeps its local values.</param>
    public void SetParent(Transform? parent, bool keepWorldPose = true)
    {
        if (parent == Parent) return;
        for (Transform? above = parent; above != null; above = above.Parent)
            if (above == this) throw new InvalidOperationException($"{Object.Name} cannot hang under {parent!.Object.Name}, which hangs under it.");

        (Vector3 position, Quaternion turn, Vector3 scale) = (Position, Rotation, Scale);
        Scene scene = Object.Scene;
        Detach();
        if (parent == null) Object.Scene = scene;
        Attach(parent);
        Changed();
        if (keepWorldPose)
        {
            Vector3 above = parent?.Scale ?? Vector3.One;
            (Position, Rotation) = (position, turn);
            LocalScale = new(Share(scale.X, above.X), Share(scale.Y, above.Y), Share(scale.Z, above.Z));
        }
        Object.Refresh();

        static float Share(float size, float above) => above == 0 ? 0 : size / above;
    }

    /// <summary>The place among the siblings; later ones draw over earlier ones.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            List<Transform> siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Object.Game.HierarchyVersion++;
        }
    }

    public void MoveToLast() => SiblingIndex = int.MaxValue;

    /// <summary>A descendant by its path, such as "Side/Ray"; null when there is none.</summary>
    public Transform? Find(string path)
    {
        Transform? found = this;
        foreach (Range part in path.AsSpan().Split('/'))
        {
            ReadOnlySpan<char> name = path.AsSpan(part);
            Transform? next = null;
            foreach (Transform child in found.children)
                if (name.SequenceEqual(child.Object.Name))
                {
                    next = child;
                    break;
                }
            if (next == null) return null;
            found = next;
        }
        return found;
    }

    internal void Attach(Transform? parent)
    {
        Parent = parent;
        Siblings.Add(this);
        Object.Game.HierarchyVersion++;
    }

    internal void Detach()
    {
        Siblings.Remove(this);
        Object.Game.HierarchyVersion++;
    }

    private List<Transform> Siblings => Parent?.children ?? Object.Scene.Roots;

    /// <summary>Everything below moves along. What is stale already has told its children.</summary>
    protected void Changed()
    {
        Version++;
        Object.Game.TransformVersion++;
        if (this is LayoutRect) Object.Game.LayoutVersion++;
        if (isStale) return;
        isStale = true;
        foreach (Transform child in children) child.Changed();
    }

    protected void Refresh()
    {
        if (!isStale) return;
        Parent?.Refresh();
        RefreshLayout();
        world = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation) * Matrix4x4.CreateTranslation(localPosition);
        rotation = localRotation;
        if (Parent != null)
        {
            world *= Parent.world;
            rotation = Parent.rotation * localRotation;
        }
        isStale = false;
    }

    /// <summary>Called before the pose is worked out, when the parent's is known.</summary>
    private protected virtual void RefreshLayout() { }

    private void Require(Vector3 value, string what)
    {
        if (!float.IsFinite(value.X + value.Y + value.Z)) throw new ArgumentException($"{Object.Name}: {what} {value} is not a place.");
    }
}

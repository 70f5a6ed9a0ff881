using Engine.Rendering;

namespace Engine.UI;

/// <summary>How a graphic takes the masks above it.</summary>
public enum MaskUse
{
    Inside,
    /// <summary>Drawn only where the innermost mask is not.</summary>
    Outside,
    Ignored,
}

/// <summary>
/// A widget that can be seen. It builds its form once, into a mesh in the space of its rectangle, and again only after
/// <see cref="MarkDirty"/>; other components on the same object may change the mesh each time: see <see cref="IMeshEffect"/>.
/// </summary>
public abstract class Graphic : Behaviour
{
    private Color color = Color.White, tint = Color.White;

    public Color Color
    {
        get => color;
        set => Set(ref color, value);
    }

    /// <summary>Multiplied into the colour; widgets show their state with it.</summary>
    public Color Tint
    {
        get => tint;
        set => Set(ref tint, value);
    }

    /// <summary>How it is drawn; null for the plain look.</summary>
    public Material? Material { get; set; }

    /// <summary>Whether the pointer can hit it. What it lies on cannot be reached through it then.</summary>
    public bool TakesHits { get; set; } = true;

    public MaskUse MaskUse { get; set; }

    public virtual Texture? Texture => null;

    /// <summary>Its form as it was last built.</summary>
    public Mesh Mesh { get; } = new();

    /// <summary>The nearest canvas above.</summary>
    public Canvas? Canvas => Object.GetAbove<Canvas>();

    /// <summary>Has the mesh built anew before the next drawing.</summary>
    public void MarkDirty() { }

    /// <summary>Fills an empty mesh.</summary>
    protected abstract void BuildMesh(Mesh mesh);

    private protected void Set<T>(ref T member, T value)
    {
        if (EqualityComparer<T>.Default.Equals(member, value)) return;
        member = value;
        MarkDirty();
    }
}

using System.Numerics;

namespace Engine.UI;

public enum ScrollLimit
{
    /// <summary>The content can be pulled beyond its ends and springs back.</summary>
    Elastic,
    Clamped,
    None,
}

/// <summary>Moves content that is larger than the area by dragging, with the wheel, or by code. It glides on when it is let go.</summary>
public class ScrollArea : Behaviour, IPotentialDrag, IBeginDrag, IDrag, IEndDrag, IScroll
{
    /// <summary>Told of every movement, with <see cref="Position"/>.</summary>
    public Signal<Vector2> Changed { get; } = new();

    /// <summary>What is moved.</summary>
    public LayoutRect? Content { get; set; }

    /// <summary>Through what it is seen; null for the content's parent.</summary>
    public LayoutRect? Viewport { get; set; }

    public bool IsHorizontal { get; set; }
    public bool IsVertical { get; set; } = true;
    public ScrollLimit Limit { get; set; }

    /// <summary>About how many seconds the content takes to spring back.</summary>
    public float Elasticity { get; set; } = 0.1f;

    /// <summary>Whether the content glides on.</summary>
    public bool HasInertia { get; set; } = true;

    /// <summary>The share of its speed that gliding content keeps after a second.</summary>
    public float Deceleration { get; set; } = 0.135f;

    /// <summary>Units for one notch of the wheel.</summary>
    public float WheelStep { get; set; } = 120;

    /// <summary>Units per second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>Where the view stands: (0, 0) at the lower left end of the content, (1, 1) at the upper right one.</summary>
    [NotCopied]
    public Vector2 Position { get; set; }

    public virtual void OnPotentialDrag(PointerEvent pointer) { }

    public virtual void OnBeginDrag(PointerEvent pointer) { }

    public virtual void OnDrag(PointerEvent pointer) { }

    public virtual void OnEndDrag(PointerEvent pointer) { }

    public virtual void OnScroll(PointerEvent pointer) { }
}

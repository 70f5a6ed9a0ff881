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
    private const float SlowestGlide = 1;

    private bool isDragging;
    private Vector2 grip;
    private Vector2? seen;

    /// <summary>Told of every movement, with <see cref="Position"/>.</summary>
    public Signal<Vector2> Changed { get; } = new();

    /// <summary>What is moved. It is seen through its parent.</summary>
    public LayoutRect? Content { get; set; }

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

    /// <summary>Units per second of real time.</summary>
    [NotCopied]
    public Vector2 Velocity { get; set; }

    /// <summary>Where the view stands: (0, 0) at the lower left end of the content, (1, 1) at the upper right one.</summary>
    [NotCopied]
    public Vector2 Position
    {
        get
        {
            if (!IsReady(out LayoutRect content, out Rect view)) return default;
            Rect whole = Bounds(content);
            Vector2 hidden = whole.Size - view.Size, before = view.Min - whole.Min;
            return new(hidden.X > 0 ? before.X / hidden.X : 0, hidden.Y > 0 ? before.Y / hidden.Y : 1);
        }
        set
        {
            if (!IsReady(out LayoutRect content, out Rect view)) return;
            Rect whole = Bounds(content);
            Velocity = default;
            Move(content, Allowed(view.Min - whole.Min - Vector2.Max(Vector2.Zero, whole.Size - view.Size) * value));
        }
    }

    public virtual void OnPotentialDrag(PointerEvent pointer) => Velocity = default;

    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        // Grabbed where the drag became one: the content neither leaps there nor stays behind a quick hand.
        Vector2 way = pointer.Position - pointer.PressPosition;
        Vector2 start = pointer.PressPosition + way * MathF.Min(1, Game.Events.DragThreshold / way.Length());
        if (!IsReady(out LayoutRect content, out _) || !View(content).TryToLocal(start, pointer.Camera, out Vector2 point)) return;
        (isDragging, grip) = (true, point - content.AnchoredPosition);
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (!isDragging || !IsReady(out LayoutRect content, out Rect view)) return;
        if (!View(content).TryToLocal(pointer.Position, pointer.Camera, out Vector2 point)) return;
        Vector2 step = Allowed(point - grip - content.AnchoredPosition);
        Vector2 beyond = Beyond(content, view, step);
        if (Limit == ScrollLimit.Clamped) step -= beyond;
        if (Limit == ScrollLimit.Elastic) step += Pulled(beyond, view.Size) - beyond;
        Move(content, step);
    }

    public virtual void OnEndDrag(PointerEvent pointer) => isDragging = false;

    public virtual void OnScroll(PointerEvent pointer)
    {
        if (!IsReady(out LayoutRect content, out Rect view)) return;
        Vector2 step = IsVertical ? new Vector2(0, -pointer.Wheel) : new Vector2(pointer.Wheel, 0);
        step *= WheelStep;
        Velocity = default;
        Move(content, Limit == ScrollLimit.None ? step : step - Beyond(content, view, step));
    }

    protected override void OnDisable() => (isDragging, Velocity) = (false, default);

    protected override void OnLateFrame()
    {
        float seconds = Game.Clock.RealDelta;
        if (seconds <= 0 || !IsReady(out LayoutRect content, out Rect view)) return;
        if (isDragging) FollowHand(content, seconds);
        else Glide(content, view, seconds);
        bool hasMoved = seen != null && seen != content.AnchoredPosition;
        seen = content.AnchoredPosition;
        if (hasMoved) Changed.Send(Position);
    }

    /// <summary>Notes how fast the hand moves the content, evened out over some frames.</summary>
    private void FollowHand(LayoutRect content, float seconds)
    {
        if (!HasInertia) return;
        Vector2 speed = (content.AnchoredPosition - (seen ?? content.AnchoredPosition)) / seconds;
        Velocity = Vector2.Lerp(Velocity, speed, MathF.Min(1, seconds * 10));
    }

    private void Glide(LayoutRect content, Rect view, float seconds)
    {
        Vector2 beyond = Limit == ScrollLimit.None ? default : Beyond(content, view, default);
        if (Velocity == default && beyond == default) return;
        Vector2 step = default, velocity = Velocity;
        for (int axis = 0; axis < 2; axis++)
        {
            if (beyond[axis] != 0 && Limit == ScrollLimit.Elastic)
            {
                (float way, float speed) = Spring(beyond[axis], velocity[axis], seconds);
                (step, velocity) = (step.WithElement(axis, way), velocity.WithElement(axis, speed));
                continue;
            }
            float glide = HasInertia ? velocity[axis] * MathF.Pow(Deceleration, seconds) : 0;
            if (MathF.Abs(glide) < SlowestGlide) glide = 0;
            (step, velocity) = (step.WithElement(axis, glide * seconds), velocity.WithElement(axis, glide));
        }
        if (Limit == ScrollLimit.Clamped) step -= Beyond(content, view, step);
        Velocity = velocity;
        Move(content, step);
    }

    /// <summary>Draws the content back to its end, without swinging over it.</summary>
    private (float Way, float Speed) Spring(float beyond, float speed, float seconds)
    {
        float stiffness = 2 / MathF.Max(0.01f, Elasticity), fade = MathF.Exp(-stiffness * seconds);
        float push = (speed + stiffness * beyond) * seconds;
        float left = (beyond + push) * fade;
        speed = (speed - stiffness * push) * fade;
        return MathF.Abs(left) < 0.5f && MathF.Abs(speed) < SlowestGlide * 20 || left * beyond < 0 ? (-beyond, 0) : (left - beyond, speed);
    }

    /// <summary>The further it is pulled beyond its end, the less it gives.</summary>
    private static Vector2 Pulled(Vector2 beyond, Vector2 view)
    {
        return new(Pull(beyond.X, view.X), Pull(beyond.Y, view.Y));

        static float Pull(float way, float length) =>
            length <= 0 ? 0 : (1 - 1 / (MathF.Abs(way) * 0.55f / length + 1)) * length * MathF.Sign(way);
    }

    /// <summary>
    /// How far the content would be from where it may rest after a step. Where it is smaller than the view it keeps to the
    /// side of its pivot.
    /// </summary>
    private Vector2 Beyond(LayoutRect content, Rect view, Vector2 step)
    {
        Rect whole = Bounds(content);
        Vector2 beyond = default;
        for (int axis = 0; axis < 2; axis++)
        {
            float free = view.Size[axis] - whole.Size[axis], before = whole.Min[axis] + step[axis] - view.Min[axis];
            float way = free >= 0 ? before - free * content.Pivot[axis] : before > 0 ? before : MathF.Min(0, before - free);
            if (MathF.Abs(way) > 0.01f) beyond = beyond.WithElement(axis, way);
        }
        return Allowed(beyond);
    }

    private Vector2 Allowed(Vector2 step) => new(IsHorizontal ? step.X : 0, IsVertical ? step.Y : 0);

    private static void Move(LayoutRect content, Vector2 step) => content.AnchoredPosition += step;

    /// <summary>The content's rectangle in the space of its parent.</summary>
    private static Rect Bounds(LayoutRect content)
    {
        Rect rect = content.Rect;
        Vector2 scale = new(content.LocalScale.X, content.LocalScale.Y), place = new(content.LocalPosition.X, content.LocalPosition.Y);
        return Rect.Between(place + rect.Min * scale, place + rect.Max * scale);
    }

    private static LayoutRect View(LayoutRect content) => (LayoutRect)content.Parent!;

    private bool IsReady(out LayoutRect content, out Rect view)
    {
        (content, view) = (Content!, default);
        if (Content is not { Object.IsDestroyed: false, Parent: LayoutRect }) return false;
        view = View(content).Rect;
        return true;
    }
}

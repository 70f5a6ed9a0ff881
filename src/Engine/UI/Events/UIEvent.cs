using System.Numerics;
using Engine.Rendering;

namespace Engine.UI;

/// <summary>Something that happened to a widget. The same objects serve every frame: copy what you want to keep.</summary>
public class UIEvent
{
    internal UIEvent() { }
}

/// <summary>A step asked for with the arrow keys.</summary>
public sealed class MoveEvent : UIEvent
{
    internal MoveEvent() { }

    /// <summary>One unit to the left, right, up or down.</summary>
    public Vector2 Direction { get; internal set; }
}

/// <summary>What the pointer does, in screen units.</summary>
public sealed class PointerEvent : UIEvent
{
    internal PointerEvent() { }

    public Vector2 Position { get; internal set; }

    /// <summary>How far it moved since the last frame.</summary>
    public Vector2 Movement { get; internal set; }

    /// <summary>Where it was pressed last.</summary>
    public Vector2 PressPosition { get; internal set; }

    /// <summary>How far the wheel was turned; up is positive.</summary>
    public float Wheel { get; internal set; }

    /// <summary>What lies under it, topmost first. Empty away from all widgets.</summary>
    public IReadOnlyList<PointerHit> Hits { get; internal set; } = [];

    /// <summary>The topmost object under it.</summary>
    public SceneObject? Hovered => Hits.Count > 0 ? Hits[0].Object : null;

    /// <summary>The object that took the press and is still held.</summary>
    public SceneObject? Pressed { get; internal set; }

    /// <summary>The object that takes the drag of this press, also before one has begun.</summary>
    public SceneObject? Dragged { get; internal set; }

    public bool IsDragging { get; internal set; }

    /// <summary>
    /// Whether a drag begins only after <see cref="EventSystem.DragThreshold"/>. True at each press; <see cref="IPotentialDrag"/>
    /// is where to change it.
    /// </summary>
    public bool WaitsForThreshold { get; set; }

    /// <summary>The camera that sees the canvas on which the pointer was pressed; null on a canvas above everything.</summary>
    public Camera? Camera { get; internal set; }
}

/// <summary>A graphic under the pointer, and the canvas that it belongs to.</summary>
public readonly record struct PointerHit(SceneObject Object, Graphic Graphic, Canvas Canvas);

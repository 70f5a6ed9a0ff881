using System.Numerics;
using Engine.Rendering;

namespace Engine.UI;

/// <summary>
/// Draws the graphics of its object and of all below it. The topmost canvas of a tree fills the screen: before a camera,
/// so that models and particles stand among its widgets, or above everything; or it stands freely in the world.
/// A canvas below another one is drawn in its place in the tree, unless it has a sorting of its own.
/// </summary>
public sealed class Canvas : Renderer
{
    /// <summary>The camera before which it stands; null for a canvas above everything. In the world, the camera through which it is touched; null for the main one.</summary>
    public Camera? Camera { get; set; }

    /// <summary>Whether it keeps the place and size that its object has instead of filling the screen.</summary>
    public bool IsInWorld { get; set; }

    /// <summary>How far before its camera it stands, in units of the world.</summary>
    public float Distance { get; set; } = 100;

    /// <summary>Whether a canvas below another one has a sorting layer and order of its own.</summary>
    public bool OverridesSorting { get; set; }

    /// <summary>Screen units of one unit of its rectangle.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>The camera through which the pointer sees it; null above everything.</summary>
    public Camera? EventCamera => Camera ?? (IsInWorld ? Camera.Main : null);

    public override void Draw(Camera camera, View view) { }
}

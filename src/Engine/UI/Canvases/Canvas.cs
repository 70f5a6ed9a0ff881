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
    private Canvas? above;
    private int aboveSeen = -1;
    private bool overridesSorting;

    /// <summary>
    /// The camera before which it stands; null for a canvas above everything. In the world, the camera through which it
    /// is touched; null for the main one.
    /// </summary>
    public Camera? Camera
    {
        get;
        set
        {
            field = value;
            if (IsActive) Fit();
        }
    }

    /// <summary>Whether it keeps the place and size that its object has instead of filling the screen.</summary>
    public bool IsInWorld { get; set; }

    /// <summary>How far before its camera it stands, in units of the world.</summary>
    public float Distance { get; set; } = 100;

    /// <summary>Whether a canvas below another one has a sorting layer and order of its own.</summary>
    public bool OverridesSorting
    {
        get => overridesSorting;
        set
        {
            overridesSorting = value;
            if (Object != null) Game.Canvases.Restructure();
        }
    }

    /// <summary>The layer in which it is really drawn: without a sorting of its own that of the canvas above.</summary>
    public override int SortingLayer
    {
        get => Sorting == this ? base.SortingLayer : Sorting.SortingLayer;
        set => base.SortingLayer = value;
    }

    public override int SortingOrder
    {
        get => Sorting == this ? base.SortingOrder : Sorting.SortingOrder;
        set => base.SortingOrder = value;
    }

    /// <summary>Screen units of one unit of the topmost canvas.</summary>
    public float Scale
    {
        get => Above?.Scale ?? field;
        private set;
    } = 1;

    internal Canvas Topmost => Above?.Topmost ?? this;

    /// <summary>The camera through which the pointer sees it; null above everything.</summary>
    public Camera? EventCamera => Above is { } outer ? outer.EventCamera : Camera.OrNull() ?? (IsInWorld ? Camera.Main : null);

    /// <summary>The canvas around this one; null for the topmost.</summary>
    internal Canvas? Above
    {
        get
        {
            if (aboveSeen == Game.HierarchyVersion) return above;
            aboveSeen = Game.HierarchyVersion;
            return above = Object.GetAbove<Canvas>(includeSelf: false);
        }
    }

    /// <summary>What it draws, in its order.</summary>
    internal List<CanvasItem> Items { get; } = [];

    /// <summary>The canvas whose place among all renderers this one shares.</summary>
    private Canvas Sorting => Object == null || overridesSorting || Above is not { } outer ? this : outer.Sorting;

    public override void Draw(Camera camera, View view)
    {
        Game.Canvases.Collect();
        ClipArea? clip = null;
        Rect? clipped = null;
        foreach (CanvasItem item in Items)
        {
            Matrix4x4 world = item.Graphic.PlaceFor(camera);
            float alpha = item.Group?.TotalAlpha ?? 1;
            bool isForm = item.Stencil is StencilUse.Open or StencilUse.Close;
            if (!isForm && (alpha <= 0 || item.Graphic.Mesh.VertexCount == 0 || world is { M11: 0, M12: 0 })) continue;
            if (item.Clip != clip) (clip, clipped) = (item.Clip, item.Clip?.OnScreen(camera));
            view.Calls.Add(new()
            {
                Mesh = item.Graphic.Mesh,
                World = world,
                Material = item.Graphic.Material.OrNull() ?? Material.Plain,
                Texture = item.Graphic.Texture,
                Alpha = alpha,
                Clip = clipped,
                Stencil = item.Stencil,
                StencilLevel = item.StencilLevel,
                IsInvisible = item.IsInvisible,
            });
        }
    }

    /// <summary>Puts a topmost canvas before its camera, as large as the screen.</summary>
    internal void Fit()
    {
        if (Above != null || Transform is not LayoutRect rect) return;
        if (IsInWorld)
        {
            if (EventCamera is not { } seer) return;
            float scale = rect.Scale.X / seer.UnitsPerScreenUnit(seer.Depth(rect.Position));
            if (scale != Scale) Game.Canvases.Changes++; // for the letters
            Scale = scale;
            return;
        }
        Camera camera = Camera.OrNull() ?? Game.Canvases.Overlay;
        Vector2 screen = Game.Screen.Size;
        Scale = Get<CanvasScaler>() is { IsActive: true } scaler ? scaler.ScaleFor(screen) : 1;
        float size = Scale * camera.UnitsPerScreenUnit(Distance) / (rect.Parent?.Scale.X ?? 1);
        rect.SizeDelta = screen / Scale;
        if (rect.LocalScale != new Vector3(size)) rect.LocalScale = new(size);

        // A camera that hangs under its canvas comes to the canvas, every other way round.
        bool cameraFollows = IsAbove(camera.Transform);
        if (!cameraFollows && rect.Rotation != camera.Transform.Rotation) rect.Rotation = camera.Transform.Rotation;
        Vector3 way = camera.Transform.Forward * Distance;
        Vector3 middle = rect.ToWorld(new(rect.Rect.Center, 0));
        Vector3 wanted = camera.Transform.Position + way, gap = wanted - middle;
        if (gap.LengthSquared() <= 1e-12f * wanted.LengthSquared()) return;
        if (cameraFollows) camera.Transform.Position = middle - way;
        else rect.Position += gap;
    }

    internal override bool IsSeenBy(Camera camera)
    {
        Canvas topmost = Topmost;
        if (topmost.IsInWorld) return base.IsSeenBy(camera);
        return camera == (topmost.Camera.OrNull() ?? Game.Canvases.Overlay);
    }

    private bool IsAbove(Transform? at)
    {
        while (at != null && at != Transform) at = at.Parent;
        return at != null;
    }

    private protected override void Activated()
    {
        base.Activated();
        Game.Canvases.Add(this);
        Fit();
    }

    private protected override void Deactivated()
    {
        base.Deactivated();
        Game.Canvases.Remove(this);
    }
}

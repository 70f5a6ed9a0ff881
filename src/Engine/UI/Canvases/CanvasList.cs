using System.Numerics;
using Engine.Rendering;
using Engine.Text;

namespace Engine.UI;

/// <summary>
/// All canvases and graphics of a game. Before each drawing it brings layout and meshes up to date; when nothing has
/// changed since the last one that costs nothing.
/// </summary>
internal sealed class CanvasList(GameHost game)
{
    private const int MostRounds = 10;

    private readonly List<Canvas> canvases = [];
    private readonly List<Canvas> order = [];
    private readonly List<Graphic> graphics = [];
    private readonly List<LayoutRule> rules = [];
    private readonly List<Follower> followers = [];
    private (int Layout, int Hierarchy, int Changes, float Pixels) seen;
    private (int Hierarchy, int Structure) collected;
    private int structure;
    private (int Version, Font? Font) glyphs;
    private Camera? overlay;

    private struct Follower(Behaviour behaviour)
    {
        public readonly Behaviour Behaviour = behaviour;
        public int SeenVersion = -1;
        public Vector2? Size;
    }

    /// <summary>Rises with every change that no transform shows: another text, another colour.</summary>
    public int Changes { get; set; }

    /// <summary>Draws the canvases that lie above everything. There a unit of the world is one of the screen.</summary>
    public Camera Overlay
    {
        get
        {
            overlay ??= new SceneObject("Overlay camera", null, layout: false, active: true, game.Scenes.Persistent).Add<Camera>();
            Vector2 middle = game.Screen.Size / 2;
            if (overlay.HalfHeight == middle.Y && overlay.Transform.LocalPosition.X == middle.X) return overlay;
            (overlay.IsOrthographic, overlay.HalfHeight, overlay.Order, overlay.Layers) = (true, middle.Y, int.MaxValue, 0);
            overlay.Transform.LocalPosition = new(middle, -100);
            return overlay;
        }
    }

    /// <summary>Something joined or left a canvas without a change of the tree.</summary>
    public void Restructure()
    {
        structure++;
        Changes++;
    }

    public void Add(Canvas canvas)
    {
        canvases.Add(canvas);
        Restructure();
    }

    public void Remove(Canvas canvas)
    {
        canvases.Remove(canvas);
        Restructure();
    }

    public void Add(Graphic graphic)
    {
        graphic.Place = graphics.Count;
        graphics.Add(graphic);
        Restructure();
    }

    public void Remove(Graphic graphic)
    {
        Graphic last = graphics[^1];
        (graphics[graphic.Place], last.Place) = (last, graphic.Place);
        graphics.RemoveAt(graphics.Count - 1);
        Restructure();
    }

    public void Add(LayoutRule rule)
    {
        rules.Add(rule);
        Changes++;
    }

    public void Remove(LayoutRule rule)
    {
        rules.Remove(rule);
        Changes++;
    }

    public void Follow(Behaviour behaviour)
    {
        followers.Add(new(behaviour));
        Changes++;
    }

    public void Leave(Behaviour behaviour)
    {
        for (int i = followers.Count - 1; i >= 0; i--)
            if (followers[i].Behaviour == behaviour) followers.RemoveAt(i);
    }

    public void Update()
    {
        foreach (Canvas canvas in canvases) canvas.Fit();
        RenewGlyphs();
        if (seen == Now) return;
        for (int round = 0; round < MostRounds && seen != Now; round++)
        {
            seen = Now;
            // Those that joined later mostly stand further below, and the ones above follow their sizes.
            for (int i = rules.Count - 1; i >= 0; i--)
                if (i < rules.Count) rules[i].Arrange();
            TellFollowers();
        }
        // Building meshes may fill the glyph texture, which moves the glyphs of texts that were built before.
        int rounds = 0;
        do BuildMeshes();
        while (RenewGlyphs() && ++rounds < MostRounds);
    }

    /// <summary>Notes what each canvas draws, if anything joined, left or moved in the tree since the last time.</summary>
    public void Collect()
    {
        if (collected == (game.HierarchyVersion, structure)) return;
        collected = (game.HierarchyVersion, structure);
        foreach (Canvas canvas in canvases) canvas.Items.Clear();
        order.Clear();
        foreach (Canvas canvas in canvases)
            if (canvas.Above == null) CanvasTree.Collect(canvas, order);
        // Where layer and order are the same, the later canvas in the tree lies above, whichever joined first.
        for (int i = 1; i < order.Count; i++)
            for (int j = i; j > 0 && order[j - 1].Age > order[j].Age; j--)
                (order[j - 1].Age, order[j].Age) = (order[j].Age, order[j - 1].Age);
    }

    /// <summary>Every graphic under a point of the screen that can be hit there, topmost first.</summary>
    public void FindHits(Vector2 screenPoint, List<PointerHit> hits)
    {
        if (!Rect.Between(Vector2.Zero, game.Screen.Size).Contains(screenPoint)) return;
        Collect();
        order.Sort(TopmostFirst);
        foreach (Canvas canvas in order)
        {
            Camera? camera = canvas.EventCamera;
            bool isSeen = camera?.IsActive ?? !canvas.Topmost.IsInWorld;
            if (!isSeen) continue;
            ScreenRay ray = ScreenRay.From(screenPoint, camera);
            for (int i = canvas.Items.Count - 1; i >= 0; i--)
            {
                CanvasItem item = canvas.Items[i];
                if (item.IsHit(screenPoint, camera, ray)) hits.Add(new(item.Graphic.Object, item.Graphic, item.Canvas));
            }
        }
    }

    /// <summary>The order of drawing backwards.</summary>
    private static int TopmostFirst(Canvas a, Canvas b)
    {
        (Camera? cameraOfA, Camera? cameraOfB) = (a.EventCamera, b.EventCamera);
        int order = (cameraOfB?.Order ?? int.MaxValue).CompareTo(cameraOfA?.Order ?? int.MaxValue);
        if (order == 0) order = b.SortingLayer.CompareTo(a.SortingLayer);
        if (order == 0) order = b.SortingOrder.CompareTo(a.SortingOrder);
        if (order == 0 && cameraOfA != null) order = cameraOfA.Depth(a.Transform.Position).CompareTo(cameraOfA.Depth(b.Transform.Position));
        return order != 0 ? order : b.Age.CompareTo(a.Age);
    }

    private (int, int, int, float) Now => (game.LayoutVersion, game.HierarchyVersion, Changes, game.Screen.PixelsPerUnit);

    private bool RenewGlyphs()
    {
        (int, Font?) now = (game.Settings.Typesetter.GlyphVersion, game.DefaultFont);
        if (glyphs == now) return false;
        glyphs = now;
        foreach (Graphic graphic in graphics) (graphic as Label)?.SetAnew();
        return true;
    }

    private void BuildMeshes()
    {
        for (int i = 0; i < graphics.Count; i++) graphics[i].Renew();
    }

    private void TellFollowers()
    {
        for (int i = 0; i < followers.Count; i++)
        {
            Follower follower = followers[i];
            if (follower.Behaviour.Transform is not LayoutRect rect || rect.Version == follower.SeenVersion) continue;
            bool isResized = rect.Size != follower.Size;
            (follower.SeenVersion, follower.Size) = (rect.Version, rect.Size);
            followers[i] = follower;
            if (!isResized) continue;
            try
            {
                ((IResized)follower.Behaviour).OnResized();
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
        }
    }
}

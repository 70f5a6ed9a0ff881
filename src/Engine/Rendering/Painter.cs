namespace Engine.Rendering;

/// <summary>Puts a frame together: what each camera sees, in the order in which it is drawn.</summary>
public sealed class Painter
{
    private readonly List<Camera> cameras = [];
    private readonly List<Renderer> renderers = [];
    private readonly List<(Renderer Renderer, float Depth)> seen = [];
    private readonly Picture picture = new();
    private readonly List<View> spareViews = [];
    private int joined;

    internal Painter() { }

    internal Camera? MainCamera => cameras.Find(static camera => camera.Object.Tag == "MainCamera");

    /// <summary>The frame as it is now. The same picture is filled anew by the next call.</summary>
    public Picture Paint()
    {
        foreach (View old in picture.Views)
        {
            old.Calls.Clear();
            spareViews.Add(old);
        }
        picture.Views.Clear();
        foreach (Camera camera in cameras) picture.Views.Add(Paint(camera));
        return picture;
    }

    internal void Add(Camera camera)
    {
        int at = cameras.FindLastIndex(other => other.Order <= camera.Order);
        cameras.Insert(at + 1, camera);
    }

    internal void Remove(Camera camera) => cameras.Remove(camera);

    internal void Add(Renderer renderer)
    {
        renderer.Age = joined++;
        renderers.Add(renderer);
    }

    internal void Remove(Renderer renderer) => renderers.Remove(renderer);

    private View Paint(Camera camera)
    {
        View view = spareViews.Count > 0 ? spareViews[^1] : new View();
        if (spareViews.Count > 0) spareViews.RemoveAt(spareViews.Count - 1);
        (view.ToClip, view.Background, view.Eye) = (camera.ToClip, camera.Background, camera.Transform.Position);
        seen.Clear();
        foreach (Renderer renderer in renderers)
            if (renderer.IsSeenBy(camera)) seen.Add((renderer, camera.Depth(renderer.Transform.Position)));
        seen.Sort(static (a, b) =>
        {
            int order = a.Renderer.SortingLayer.CompareTo(b.Renderer.SortingLayer);
            if (order == 0) order = a.Renderer.SortingOrder.CompareTo(b.Renderer.SortingOrder);
            if (order == 0) order = b.Depth.CompareTo(a.Depth);
            return order != 0 ? order : a.Renderer.Age.CompareTo(b.Renderer.Age);
        });
        foreach ((Renderer renderer, _) in seen) renderer.Draw(camera, view);
        return view;
    }
}

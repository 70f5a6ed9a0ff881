using System.Numerics;
using Engine.Rendering;
using Engine.Testing;
using Engine.UI;

namespace Engine.Tests.UI;

/// <summary>A game with one canvas that fills its screen of 1000 x 2000, and what tests build on it.</summary>
public sealed class Stage : IDisposable
{
    public Stage(GameSettings? settings = null)
    {
        Game = new((settings ?? new()) with { ScreenSize = new(1000, 2000), SortingLayers = ["Default", "Window", "Top"] });
        Game.Logged += line => Log.Add(line.Text);
        Hand = new(Game);
        Canvas = new SceneObject("canvas", null, layout: true).Add<Canvas>();
        Canvas.Add<HitTester>();
    }

    public GameHost Game { get; }
    public Hand Hand { get; }
    public Canvas Canvas { get; }
    public List<string> Log { get; } = [];

    /// <summary>What the ears have heard.</summary>
    public List<string> Heard { get; } = [];

    public void Dispose() => Game.Dispose();

    /// <summary>An object in the middle of its parent.</summary>
    public static LayoutRect Put(LayoutRect parent, string name, float x, float y, float width, float height)
    {
        LayoutRect rect = new SceneObject(name, parent, layout: true).Layout;
        (rect.AnchoredPosition, rect.SizeDelta) = (new(x, y), new(width, height));
        return rect;
    }

    public LayoutRect Put(string name, float x = 0, float y = 0, float width = 100, float height = 100) => Put(Canvas.Layout, name, x, y, width, height);

    public Image PutImage(string name, float x = 0, float y = 0, float width = 100, float height = 100) =>
        Put(name, x, y, width, height).Object.Add<Image>();

    /// <summary>Everything heard since the last call.</summary>
    public string[] TakeHeard()
    {
        string[] heard = [.. Heard];
        Heard.Clear();
        return heard;
    }

    /// <summary>All that is drawn in the next frame, in its order.</summary>
    public List<DrawCall> Draw()
    {
        Game.Step();
        return [.. Game.Painter.Paint().Views.SelectMany(view => view.Calls)];
    }
}

/// <summary>Writes down what reaches its object.</summary>
public abstract class Ear : Behaviour
{
    public required List<string> Heard { get; init; }

    protected void Hear(string happened) => Heard.Add($"{Name} {happened}");
}

public sealed class PressEar : Ear, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick
{
    public void OnPointerEnter(PointerEvent pointer) => Hear("enter");
    public void OnPointerExit(PointerEvent pointer) => Hear("exit");
    public void OnPointerDown(PointerEvent pointer) => Hear("down");
    public void OnPointerUp(PointerEvent pointer) => Hear("up");
    public void OnPointerClick(PointerEvent pointer) => Hear("click");
}

public sealed class DragEar : Ear, IPotentialDrag, IBeginDrag, IDrag, IEndDrag, IDrop, IScroll
{
    public void OnPotentialDrag(PointerEvent pointer) => Hear("potential drag");
    public void OnBeginDrag(PointerEvent pointer) => Hear("begin drag");
    public void OnDrag(PointerEvent pointer) => Hear("drag");
    public void OnEndDrag(PointerEvent pointer) => Hear("end drag");
    public void OnDrop(PointerEvent pointer) => Hear("drop");
    public void OnScroll(PointerEvent pointer) => Hear("scroll");
}

public sealed class KeyEar : Ear, ISelect, IDeselect, IUpdateSelected, IMove, ISubmit
{
    public void OnSelect(UIEvent data) => Hear("select");
    public void OnDeselect(UIEvent data) => Hear("deselect");
    public void OnUpdateSelected(UIEvent data) => Hear("update");
    public void OnMove(MoveEvent data) => Hear($"move {data.Direction.X},{data.Direction.Y}");
    public void OnSubmit(UIEvent data) => Hear("submit");
}

public sealed class ModelEar : Ear, IModelPress
{
    public void OnModelPress(PointerEvent pointer) => Hear("press");
    public void OnModelRelease(PointerEvent pointer) => Hear("release");
}

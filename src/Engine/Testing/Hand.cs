using System.Numerics;
using Engine.Rendering;
using Engine.UI;

namespace Engine.Testing;

/// <summary>
/// Plays a game as a player would: finds a widget by its name, the end of its path, or the text that it shows, and uses
/// mouse and keys on it. Every action steps the game until it is done.
/// </summary>
public sealed class Hand(GameHost game)
{
    /// <summary>How long a frame lasts.</summary>
    public float FrameSeconds { get; init; } = 1 / 60f;

    /// <summary>Called after each frame.</summary>
    public Action? FramePlayed { get; init; }

    /// <summary>
    /// An object that the player can see with this name, path or text: of several the one that the pointer reaches, and
    /// names before texts.
    /// </summary>
    public SceneObject? TryFind(string target)
    {
        var found = new List<SceneObject>();
        foreach (Scene scene in game.Scenes.Loaded)
            foreach (Transform root in scene.RootObjects) Collect(root, at => IsNamed(at, target), found);
        if (found.Count == 0)
            foreach (Scene scene in game.Scenes.Loaded)
                foreach (Transform root in scene.RootObjects) Collect(root, at => at.Get<Label>()?.Text == target, found);
        return found.Find(IsReachable) ?? found.FirstOrDefault();
    }

    public SceneObject Find(string target) => TryFind(target) ?? throw new InvalidOperationException($"The player sees no '{target}'.");

    /// <summary>Where the middle of an object lies on the screen.</summary>
    public Vector2 PlaceOf(SceneObject target)
    {
        Vector3 middle = target.Transform is LayoutRect rect ? rect.ToWorld(new Vector3(rect.Rect.Center, 0)) : target.Transform.Position;
        Canvas? canvas = target.GetAbove<Canvas>();
        Camera? camera = canvas != null ? canvas.EventCamera : Camera.Main;
        Vector3 screen = camera?.ToScreen(middle) ?? middle;
        return new(screen.X, screen.Y);
    }

    public void Click(string target) => Click(Find(target));

    public void Click(SceneObject target) => Click(PlaceOf(target));

    public void Click(Vector2 place)
    {
        Press(place);
        Release();
    }

    /// <summary>Presses on the middle of a widget, moves by some way, and lets go.</summary>
    public void Drag(string target, Vector2 way, int frames = 10) => Drag(PlaceOf(Find(target)), way, frames);

    public void Drag(Vector2 place, Vector2 way, int frames = 10)
    {
        Press(place);
        for (int i = 1; i <= frames; i++) MoveTo(place + way * i / frames);
        Release();
    }

    public void Press(Vector2 place)
    {
        MoveTo(place);
        game.Input.ReportButton(0, true);
        Wait();
    }

    public void MoveTo(Vector2 place)
    {
        game.Input.ReportMove(place);
        Wait();
    }

    public void Release()
    {
        game.Input.ReportButton(0, false);
        Wait();
    }

    public void Turn(float wheel)
    {
        game.Input.ReportWheel(wheel);
        Wait();
    }

    public void Type(string text)
    {
        game.Input.ReportText(text);
        Wait();
    }

    /// <summary>Strikes a key while others are held.</summary>
    public void Strike(Key key, params ReadOnlySpan<Key> held)
    {
        foreach (Key other in held) game.Input.ReportKey(other, true);
        game.Input.ReportKey(key, true);
        Wait();
        game.Input.ReportKey(key, false);
        foreach (Key other in held) game.Input.ReportKey(other, false);
        Wait();
    }

    /// <summary>Lets the game go on, for at least one frame.</summary>
    public void Wait(float seconds = 0)
    {
        do
        {
            game.Step(FrameSeconds);
            FramePlayed?.Invoke();
        }
        while ((seconds -= FrameSeconds) > FrameSeconds / 2);
    }

    private static void Collect(Transform at, Predicate<SceneObject> matches, List<SceneObject> found)
    {
        if (!at.Object.IsActive || at.LocalScale == Vector3.Zero) return;
        if (matches(at.Object)) found.Add(at.Object);
        foreach (Transform child in at.Children) Collect(child, matches, found);
    }

    private static bool IsNamed(SceneObject at, string target) =>
        at.Name == target || target.Contains('/') && ("/" + at.Path).EndsWith("/" + target);

    private bool IsReachable(SceneObject target)
    {
        var hits = new List<PointerHit>();
        game.Events.FindHits(PlaceOf(target), hits);
        for (Transform? at = hits.FirstOrDefault().Object?.Transform; at != null; at = at.Parent)
            if (at == target.Transform) return true;
        return false;
    }
}

using Engine.Testing;
using Engine.UI;

namespace Velk.Tests.Framework.UI.Widgets;

/// <summary>A canvas as large as the screen, on which a test puts its widgets.</summary>
public abstract class WidgetTest : GameTest
{
    protected WidgetTest()
    {
        Canvas = new SceneObject("canvas", layout: true).Add<Canvas>();
        Canvas.Add<HitTester>();
        Hand = new(Game) { FrameSeconds = 0.01f };
        Play(1);
    }

    protected Canvas Canvas { get; }

    protected Hand Hand { get; }

    /// <summary>An object on the canvas, 100 by 100 in its middle, which wakes when <paramref name="prepare"/> is done.</summary>
    protected T Put<T>(Action<T>? prepare = null, params ReadOnlySpan<Component> others) where T : Component, new()
    {
        var made = new SceneObject(typeof(T).Name, Canvas.Transform, layout: true, active: false);
        foreach (Component other in others) made.Add(other);
        var widget = made.Add<T>();
        prepare?.Invoke(widget);
        made.Active = true;
        return widget;
    }
}

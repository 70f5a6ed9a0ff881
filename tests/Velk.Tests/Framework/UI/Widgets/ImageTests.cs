using System.Numerics;
using Engine.Rendering;
using Engine.UI;
using GameFramework;
using UlmFramework.UI;

namespace Velk.Tests.Framework.UI.Widgets;

public sealed class ImageTests : WidgetTest
{
    /// <summary>A sprite 40 by 20, with borders of 10 at the left, 20 at the right and 5 below, filled over 200 by 100.</summary>
    [Theory]
    [InlineData(FillMethod.Horizontal, 1, 9, 200, 1)]
    [InlineData(FillMethod.Horizontal, 0.95f, 9, 190, 0.75f)] // half of the right border
    [InlineData(FillMethod.Horizontal, 0.5f, 6, 100, 0.5f)]   // the middle stretches, so all of it is seen
    [InlineData(FillMethod.Horizontal, 0.025f, 3, 5, 0.125f)] // half of the left border
    [InlineData(FillMethod.Vertical, 0.5f, 6, 200, 1)]
    [InlineData(FillMethod.Radial360, 1, 1, 200, 1)]
    public void A_bar_fills_border_by_border(FillMethod method, float fill, int quads, float right, float rightUv)
    {
        ExtendImage bar = Bar();
        (bar.FillMethod, bar.Fill) = (method, fill);
        Play(1);
        Assert.Equal(quads * 4, bar.Mesh.VertexCount);
        Vertex last = bar.Mesh.Vertices.ToArray().MaxBy(static corner => corner.Position.X);
        Assert.Equal((right - 100, rightUv), (last.Position.X, last.Uv.X), Near);
    }

    [Fact]
    public void A_bar_can_be_hollow_and_too_short_for_its_borders()
    {
        ExtendImage bar = Bar();
        bar.FillsCenter = false;
        Play(1);
        Assert.Equal(8 * 4, bar.Mesh.VertexCount);
        (bar.Layout.SizeDelta, bar.Fill) = (new(15, 100), 0.5f);
        Play(1);
        Assert.Equal(0, bar.Mesh.Vertices.ToArray().Max(static corner => corner.Position.X), 0.01f);
    }

    [Fact]
    public void Invisible_areas_take_touches()
    {
        EmptyImage area = Put<EmptyImage>();
        UIPolygonImage triangle = Put<UIPolygonImage>(static one => one.Layout.AnchoredPosition = new(200, 0));
        triangle.polygon = [new(-50, -50), new(50, -50), new(0, 50)];
        Play(1);
        Assert.Equal((0, 0), (area.Mesh.VertexCount, triangle.Mesh.VertexCount));
        Vector2 middle = Game.Screen.Size / 2;
        Vector2[] places = [new(0, 0), new(200, 40), new(170, 40), new(160, -45)];
        Assert.Equal([true, true, false, true], places.Select(place => IsHit(middle + place)));
        area.TakesHits = false;
        Assert.False(IsHit(middle));
    }

    [Fact]
    public void A_decoration_sinks_for_ever_also_while_the_game_stands_still()
    {
        Game.Clock.Scale = 0;
        TiledMove move = Put<TiledMove>(one => one.Layout.LocalPosition = new(3, -975, 1));
        Play(1);
        Assert.Equal(-976, move.Transform.LocalPosition.Y, 0.01f);
        Play(1);
        Assert.Equal(new(0, 1057, 0), move.Transform.LocalPosition);
    }

    private static bool Near((float, float) a, (float, float) b) => MathF.Abs(a.Item1 - b.Item1) < 0.01f && MathF.Abs(a.Item2 - b.Item2) < 0.001f;

    private ExtendImage Bar() => Put<ExtendImage>(bar =>
    {
        bar.Sprite = new(new Texture(40, 20)) { Border = new(10, 5, 20, 0) };
        (bar.Kind, bar.m_SlicedClipMode, bar.Layout.SizeDelta) = (ImageKind.Filled, true, new(200, 100));
    });

    private bool IsHit(Vector2 place)
    {
        var hits = new List<PointerHit>();
        Game.Events.FindHits(place, hits);
        return hits.Count > 0;
    }
}

using Engine.Effects;
using Engine.Rendering;
using Engine.UI;
using GameFramework;
using NewVelk;

namespace Velk.Tests.Framework.UI.Widgets;

public sealed class SortingTests : WidgetTest
{
    public static TheoryData<Component, Renderer, int, int> Followers => new()
    {
        // what follows, what it moves, and the layer and order that this has then
        { new AutoParticleLayer { OrderOffer = 1 }, new EffectPlayer(), 2, 301 },
        { new AutoParticleLayer { OrderOffer = -1 }, new SpriteRenderer(), 2, 299 },
        { new AutoSortGroupLayer(), new SortingGroup(), 2, 300 },
        { new AutoCanvasLayer { OrderOffer = 5 }, new Canvas { OverridesSorting = true, SortingOrder = 7 }, 2, 305 },
        { new AutoSpriteMaskLayer { OrderOffer = 3 }, new SpriteMask(), 0, 303 },
        { new SortTool { OrderOffer = 3 }, new SpriteMask(), 2, 303 },
        { new SortTool(), new SortingGroup(), 2, 300 },
        { new AutoSortGroupLayer(), new SpriteRenderer(), 0, 0 },
    };

    [Theory, MemberData(nameof(Followers), DisableDiscoveryEnumeration = true)]
    public void What_stands_in_a_screen_is_drawn_beside_it(Component follower, Renderer moved, int layer, int order)
    {
        (Canvas.SortingLayer, Canvas.SortingOrder) = (2, 300);
        var made = new SceneObject("made", Canvas.Transform, layout: true);
        made.Add(moved);
        made.Add(follower);
        Play(1);
        Assert.Equal((layer, order), (moved.SortingLayer, moved.SortingOrder));
        if (moved is SpriteMask mask) Assert.Equal(follower is SortTool ? 0 : order, mask.FrontSortingOrder);

        Canvas.SortingOrder = 400;
        Play(1);
        Assert.Equal(order, moved.SortingOrder); // it follows once
    }

    [Fact]
    public void A_model_goes_before_a_canvas_on_the_same_object_and_nothing_moves_outside_a_screen()
    {
        (Canvas.SortingLayer, Canvas.SortingOrder) = (2, 300);
        SortTool tool = Put<SortTool>(null, new Canvas { OverridesSorting = true }, new SpriteRenderer());
        var alone = new SceneObject("alone").Add<SpriteRenderer>();
        alone.Add<SortTool>();
        Play(1);
        Assert.Equal((0, 300, 0), (tool.Need<Canvas>().SortingOrder, tool.Need<SpriteRenderer>().SortingOrder, alone.SortingOrder));
    }
}

using System.Numerics;
using Engine.Rendering;
using Engine.UI;
using GameFramework;
using NewVelk;
using UlmFramework.UI;

namespace Velk.Tests.Framework.UI;

public sealed class AdapterTests : GameTest
{
    private LayoutRect NewCanvas(Vector2 design)
    {
        var canvas = new SceneObject("canvas", layout: true, active: false);
        canvas.Add<Canvas>();
        canvas.Add<CanvasScaler>().ReferenceSize = design;
        canvas.Active = true;
        return canvas.Layout;
    }

    [Theory]
    [InlineData(720, 1280, 1080, 1920, true, 0)]
    [InlineData(720, 1280, 1080, 2340, true, 0)]
    [InlineData(720, 1280, 1536, 2048, true, 1)]
    [InlineData(1280, 720, 1536, 2048, false, 0)]
    public void The_canvas_follows_the_side_that_is_short(float designWidth, float designHeight, float width, float height, bool isPortrait, float match)
    {
        LayoutRect canvas = NewCanvas(new(designWidth, designHeight));
        canvas.Object.Add<CanvasAdaptive>();
        Game.Screen.Size = new(width, height);
        Play(1);
        Assert.Equal((isPortrait, match), (AppSetting.IsPortrait, canvas.Object.Need<CanvasScaler>().Match));
        Play(101);
        Assert.Contains($"DesignResolutionInfo:{{designWidth={designWidth}, designHeight={designHeight} , scaleX=0，scaleY=0，scaleWidth={width}, scaleHeight={height}}}", Log);
    }

    [Theory]
    [InlineData(1080, 2160, true, 0, 0, 0, 0, 0)]
    [InlineData(1080, 2340, true, 85, 0, 85, 0, -85)]
    [InlineData(2340, 1080, false, 85, 85, 0, -85, 0)]
    public void Rows_give_way_to_a_notch(float width, float height, bool isPortrait, float notch, float left, float bottom, float right, float top)
    {
        (Game.Screen.Size, AppSetting.IsPortrait) = (new(width, height), isPortrait);
        var told = new SceneObject("told", layout: true);
        told.Add<AdaptiveBangs>();
        var row = new SceneObject("row", layout: true);
        row.Layout.Fill();
        var adapter = row.Add<AdaptiveBangs>();
        (adapter.IsNeedAdaptiveBangs, adapter.IsDoubleEnded) = (true, true);
        Play(1);
        Assert.Equal((notch, notch > 0), (AppSetting.BangsPixel, AppSetting.IsBangs));
        Assert.Equal((new(left, bottom), new(right, top)), (row.Layout.OffsetMin, row.Layout.OffsetMax));
        Assert.Equal(new Vector2(100), told.Layout.SizeDelta);
    }

    [Fact]
    public void Rectangles_stay_in_the_safe_area()
    {
        Game.Screen.SafeArea = new(0, 40, 1080, 1800);
        LayoutRect[] rows = [.. Enumerable.Range(0, 3).Select(_ => new SceneObject("row", layout: true).Layout)];
        foreach (LayoutRect row in rows) row.Fill();
        var adapter = new SceneObject("adapter").Add<SpecialAdapter>();
        (adapter._topRectTrans, adapter._botRectTrans, adapter._allRectTrans) = ([rows[0]], [rows[1]], [rows[2]]);
        Play(1);
        Assert.Equal([(0, -80), (40, 0), (40, -80)], rows.Select(row => ((int)row.OffsetMin.Y, (int)row.OffsetMax.Y)));
    }

    [Theory]
    [InlineData(1080, 1920, 7, 7)]
    [InlineData(1080, 2400, 5, 8)]
    public void A_camera_sees_enough_from_side_to_side(float width, float height, float before, float after)
    {
        var camera = new SceneObject("camera").Add<Camera>();
        (camera.IsOrthographic, camera.HalfHeight) = (true, before);
        camera.Add<ScreenFitCamera>();
        foreach (float tall in (float[])[height, 2000, height])
        {
            Game.Screen.Size = new(width, tall);
            Play(1);
        }
        Assert.Equal(after, camera.HalfHeight, 3);
    }

    [Theory]
    [InlineData(GameMode.EightBall, 1080, 2340, 0.8f, 1.4625f, 1.21875f)]
    [InlineData(GameMode.Normal, 1080, 1920, 0.73f, 0.73f, 1)]
    [InlineData(GameMode.Normal, 1536, 2048, 1.03822f, 0.73f, 1.33333f)]
    public void Things_grow_with_a_screen_of_another_shape(GameMode mode, float width, float height, float wide, float tall, float scale)
    {
        (Game.Screen.Size, ConstData.GameMode) = (new(width, height), mode);
        var sprite = new SceneObject("sprite").Add<SpriteScale>();
        var widget = new SceneObject("widget").Add<UIScale>();
        Play(1);
        Assert.True(Vector3.Distance(new(wide, tall, 1), sprite.Transform.LocalScale) < 1e-4f, $"{sprite.Transform.LocalScale}");
        Assert.Equal(scale, widget.Transform.LocalScale.Y, 4);
    }

    [Fact]
    public void A_background_covers_the_canvas_from_its_middle()
    {
        Game.Screen.Size = new(1080, 2400);
        LayoutRect canvas = NewCanvas(new(1080, 1920));
        LayoutRect corner = new SceneObject("corner", canvas, layout: true).Layout;
        corner.AnchoredPosition = new(300, 200);
        var ground = new SceneObject("ground", corner, layout: true);
        ground.Layout.AnchoredPosition = new(50, 60);
        ground.Add<BgAdapter>();
        Play(1);
        Assert.Equal(1.25f, ground.Transform.LocalScale.X);
        Assert.True(canvas.ToLocal(ground.Transform.Position).Length() < 0.01f, $"{canvas.ToLocal(ground.Transform.Position)}");
    }

    [Fact]
    public void A_reversed_mark_is_seen_outside_the_mask()
    {
        LayoutRect canvas = NewCanvas(new(1080, 1920));
        var mask = new SceneObject("mask", canvas, layout: true);
        mask.Add<Image>();
        mask.Add<Mask>();
        new SceneObject("mark", mask.Transform, layout: true).Add<ReverseMark>();
        Play(1);
        Assert.Contains(Game.Painter.Paint().Views.SelectMany(view => view.Calls), call => (call.Stencil, call.StencilLevel) == (StencilUse.Outside, 1));
    }
}

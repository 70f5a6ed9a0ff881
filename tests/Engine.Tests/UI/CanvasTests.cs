using System.Numerics;
using Engine.Rendering;
using Engine.UI;

namespace Engine.Tests.UI;

public sealed class CanvasTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(1000, 2000, 0, 1000, 2000)]
    [InlineData(1000, 2400, 0, 1000, 2400)]
    [InlineData(2000, 2000, 0, 1000, 1000)]
    [InlineData(2000, 2000, 1, 2000, 2000)]
    [InlineData(2000, 2000, 0.5f, 1414.21f, 1414.21f)]
    public void A_scaler_keeps_the_width_or_the_height_of_the_design(float width, float height, float match, float unitsAcross, float unitsUp)
    {
        var scaler = stage.Canvas.Add<CanvasScaler>();
        (scaler.ReferenceSize, scaler.Match) = (new(1000, 2000), match);
        stage.Game.Screen.Size = new(width, height);
        stage.Game.Step();
        Assert.Equal(unitsAcross, stage.Canvas.Layout.Size.X, 0.01f);
        Assert.Equal(unitsUp, stage.Canvas.Layout.Size.Y, 0.01f);
        Assert.Equal(width / unitsAcross, stage.Canvas.Scale, 0.001f);
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    [InlineData(true, true)]
    public void A_canvas_covers_what_its_camera_sees(bool isOrthographic, bool cameraHangsBelow)
    {
        var camera = new SceneObject("camera", cameraHangsBelow ? stage.Canvas.Transform : null).Add<Camera>();
        camera.IsOrthographic = isOrthographic;
        if (!cameraHangsBelow) (camera.Transform.Position, camera.Transform.WorldAngles) = (new(30, -7, 4), new(20, 40, 0));
        stage.Canvas.Camera = camera;
        stage.PutImage("corner", 450, -950);
        stage.Game.Step();
        Assert.Equal(new(1000, 2000), stage.Canvas.Layout.Size);
        Vector2 place = stage.Hand.PlaceOf(stage.Hand.Find("corner"));
        Assert.True(Vector2.Distance(new(950, 50), place) < 0.1f, place.ToString());

        Vector3 before = stage.Canvas.Transform.Position;
        int version = stage.Game.TransformVersion;
        stage.Game.Step();
        Assert.Equal((before, version), (stage.Canvas.Transform.Position, stage.Game.TransformVersion)); // it has come to rest
        var hits = new List<PointerHit>();
        stage.Game.Events.FindHits(new(950, 50), hits);
        Assert.Equal("corner", Assert.Single(hits).Object.Name);
    }

    [Fact]
    public void A_drawing_goes_through_the_tree_with_masks_clips_and_fades()
    {
        stage.PutImage("a").Object.Add<CanvasGroup>().Alpha = 0.5f;
        Image mask = stage.PutImage("mask");
        mask.Add<Mask>().ShowsGraphic = false;
        Stage.Put(mask.Layout, "b", 0, 0, 10, 10).Object.Add<Image>();
        Image hole = Stage.Put(mask.Layout, "hole", 0, 0, 10, 10).Object.Add<Image>();
        hole.MaskUse = MaskUse.Outside;
        Image inner = Stage.Put(mask.Layout, "inner", 0, 0, 10, 10).Object.Add<Image>();
        inner.Add<Mask>();
        Stage.Put(inner.Layout, "free", 0, 0, 10, 10).Object.Add<Image>().MaskUse = MaskUse.Ignored;
        LayoutRect view = stage.Put("view", 200, 500, 400, 400);
        view.Object.Add<ClipArea>();
        view.Object.Add<CanvasGroup>().Alpha = 0.5f;
        LayoutRect list = Stage.Put(view, "list", 0, 0, 100, 100);
        list.Object.Add<CanvasGroup>().Alpha = 0.5f;
        list.Object.Add<ClipArea>();
        Stage.Put(list, "c", 0, 0, 1000, 1000).Object.Add<Image>();
        stage.PutImage("hidden").Transform.LocalScale = default;
        stage.PutImage("off").Enabled = false;

        Dictionary<Mesh, string> names = stage.Game.Scenes.FindComponents<Graphic>().ToDictionary(graphic => graphic.Mesh, graphic => graphic.Name);
        Assert.Equal(
        [
            "a Inside 0", "mask Open 0", "b Inside 1", "hole Outside 1", "inner Open 1", "free Inside 0", "inner Close 1", "mask Close 0", "c Inside 0",
        ], stage.Draw().Select(call => $"{names[call.Mesh]} {call.Stencil} {call.StencilLevel}"));
        List<DrawCall> calls = stage.Draw();
        Assert.Equal([0.5f, 1, 1, 1, 1, 1, 1, 1, 0.25f], calls.Select(call => call.Alpha));
        Assert.Equal([1, 7], calls.Index().Where(call => call.Item.IsInvisible).Select(call => call.Index));
        Rect clip = calls[^1].Clip!.Value;
        Assert.True(Vector2.Distance(new(650, 1450), clip.Min) + Vector2.Distance(new(750, 1550), clip.Max) < 0.01f, clip.ToString());
        Assert.Null(calls[0].Clip);
    }

    [Fact]
    public void What_lies_above_is_hit_first_and_drawn_last()
    {
        Image screen = stage.PutImage("screen");
        AddCanvas("early", layer: 0, order: 5);
        AddCanvas("popup", layer: 2, order: 0);
        AddCanvas("window", layer: 1, order: 9);
        AddCanvas("later window", layer: 1, order: 9);
        SceneObject deaf = AddCanvas("deaf", layer: 2, order: 1);
        deaf.Get<HitTester>()!.Enabled = false;
        Stage.Put(stage.Canvas.Layout, "last", 0, 0, 10, 10).Object.Add<Image>();
        stage.Canvas.Transform.Find("later window")!.SiblingIndex = 0; // the tree decides between equals, not the age

        string[] drawn = ["screen", "last", "early", "later window", "window", "popup", "deaf"];
        Dictionary<Mesh, string> names = stage.Game.Scenes.FindComponents<Graphic>().ToDictionary(graphic => graphic.Mesh, graphic => graphic.Name);
        Assert.Equal(drawn, stage.Draw().Select(call => names[call.Mesh]));

        var hits = new List<PointerHit>();
        stage.Game.Events.FindHits(stage.Hand.PlaceOf(screen.Object), hits);
        Assert.Equal(drawn.SkipLast(1).Reverse(), hits.Select(hit => hit.Object.Name));

        SceneObject AddCanvas(string name, int layer, int order)
        {
            SceneObject widget = stage.PutImage(name).Object;
            var canvas = widget.Add<Canvas>();
            (canvas.OverridesSorting, canvas.SortingLayer, canvas.SortingOrder) = (true, layer, order);
            widget.Add<HitTester>();
            return widget;
        }
    }

    [Fact]
    public void A_canvas_in_the_world_lies_below_the_screens_and_moves_through_its_camera()
    {
        var camera = new SceneObject("map camera") { Tag = "MainCamera" }.Add<Camera>();
        (camera.IsOrthographic, camera.HalfHeight) = (true, 10);
        camera.Transform.Position = new(100, 0, -10);
        var map = new SceneObject("map", null, layout: true).Add<Canvas>();
        map.IsInWorld = true;
        map.Add<HitTester>();
        map.Transform.LocalScale = new(0.01f);
        map.Transform.Position = new(100, 0, 0);
        var level = Stage.Put(map.Layout, "level", 300, 0, 100, 100).Object.Add<Image>();
        stage.Game.Step();
        Assert.Equal(1, map.Scale, 0.001f);
        Assert.Equal(new(800, 1000), Round(stage.Hand.PlaceOf(level.Object)));
        camera.Transform.Position += new Vector3(1, 0, 0);
        Assert.Equal(new(700, 1000), Round(stage.Hand.PlaceOf(level.Object)));
        stage.PutImage("button", 200, 0, 20, 20);
        stage.Game.Step();
        var hits = new List<PointerHit>();
        stage.Game.Events.FindHits(new(700, 1000), hits);
        Assert.Equal(["button", "level"], hits.Select(hit => hit.Object.Name));
        Assert.Equal(2, stage.Game.Painter.Paint().Views.Count(view => view.Calls.Count == 1));
        camera.Enabled = false; // what nobody sees nobody touches
        stage.Game.Events.FindHits(new(700, 1000), hits);
        Assert.Equal(["button"], hits.Select(hit => hit.Object.Name));

        static Vector2 Round(Vector2 place) => new(MathF.Round(place.X, 2), MathF.Round(place.Y, 2));
    }

    [Fact]
    public void A_frame_in_which_nothing_changes_allocates_nothing()
    {
        for (int i = 0; i < 20; i++)
        {
            Image image = stage.PutImage($"button {i}", 0, 0, 900, 100);
            image.Add<Button>();
            Stage.Put(image.Layout, "text", 0, 0, 300, 80).Object.Add<Label>().Text = "text";
        }
        stage.Put("list").Object.Add<ScrollArea>().Content = stage.Put("content");
        stage.Canvas.Add<VerticalLayout>();
        stage.Hand.Click("button 3");
        for (int i = 0; i < 10; i++) Frame();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 10; i++) Frame();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        void Frame()
        {
            stage.Game.Step();
            stage.Game.Painter.Paint();
        }
    }
}

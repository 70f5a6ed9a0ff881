using System.Numerics;
using Engine.UI;
using GameFramework;

namespace Velk.Tests.Framework.UI;

public sealed class PointerTests : ScreenTest
{
    private readonly List<string> heard = [];
    private readonly SceneObject pad;
    private readonly Vector2 place;

    public PointerTests()
    {
        Begin();
        pad = new SceneObject("pad", UI._GetUINode("UIMain"), layout: true);
        pad.Add<Image>();
        place = Hand.PlaceOf(pad);
    }

    [Fact]
    public void A_new_callback_takes_the_place_of_the_old_one()
    {
        pad.AddClick(() => heard.Add("old"));
        pad.AddClick((text, number) => heard.Add($"{text} {number}"), "new", 2);
        pad.AddDown(() => heard.Add("down"));
        pad.AddUp(() => heard.Add("up"));
        pad.Need<Image>().AddEnter(() => heard.Add("enter"));
        pad.Need<Image>().AddExit(() => heard.Add("exit"));
        Hand.Click(pad);
        Hand.MoveTo(new(5, 5));
        Assert.Equal(["enter", "down", "up", "new 2", "exit"], heard);
        Assert.Single(pad.Components, component => component is EventListener);

        pad.AddClick((arg, pointer) => heard.Add($"{arg} at {pointer.Position == place}"), "click");
        Hand.Click(pad);
        Assert.Equal("click at True", heard[^1]);
    }

    [Fact]
    public void A_button_tells_everybody_of_its_clicks()
    {
        var button = pad.Add<Button>();
        button.AddClick(() => heard.Add($"first, told {Told.Count}"));
        button.AddClick(() => throw new InvalidOperationException("spoilt"));
        button.AddClick(() => heard.Add($"third, told {Told.Count}"));
        Hand.Click(pad);
        Assert.Equal(["first, told 0", "third, told 1"], heard);
        Assert.Equal(["GF_UIButtonClick Button", "GF_UIButtonClick Button"], Told);
        Assert.Contains(Log, line => line.Contains("spoilt"));
    }

    [Fact]
    public void A_drag_is_no_click()
    {
        DragEventListener drag = DragEventListener.Get(pad, "kept");
        Assert.Equal("kept", drag.arg);
        drag.onBeginDrag = _ => heard.Add("begin");
        drag.onDrop = _ => heard.Add("drop");
        drag.onClick = _ => heard.Add("click");
        pad.AddDragEnd(() => heard.Add("end"));
        Assert.Null(drag.arg);
        Hand.Drag("pad", new(30, 0), frames: 2);
        Assert.Equal(["begin", "drop", "end"], heard);
        Hand.Click(pad);
        Assert.Equal("click", heard[^1]);
    }

    [Theory]
    [InlineData(0.5f, false, "click")]
    [InlineData(0.8f, false, "long press")]
    [InlineData(3, false, "long press")]
    [InlineData(0.5f, true, "")]
    public void A_press_is_long_or_a_click(float seconds, bool leaves, string wanted)
    {
        var trigger = pad.Add<LongPressOrClickEventTrigger>();
        trigger.onLongPress.Add(() => heard.Add("long press"));
        trigger.onClick.Add(() => heard.Add("click"));
        Hand.Press(place);
        Hand.Wait(seconds);
        if (leaves) Hand.MoveTo(place + new Vector2(500, 0));
        Hand.Release();
        Hand.Wait(2); // a press that is over comes to nothing
        Assert.Equal(wanted, string.Join(", ", heard));
    }

    [Fact]
    public void A_press_takes_game_time()
    {
        var trigger = pad.Add<LongPressEventTrigger>();
        trigger.onLongPress.Add(() => heard.Add("long press"));
        Game.Clock.Scale = 0;
        Hand.Press(place);
        Hand.Wait(2);
        Assert.Empty(heard);
        Game.Clock.Scale = 2;
        Hand.Wait(0.4f);
        Assert.Equal(["long press"], heard);
    }

    [Fact]
    public void A_dragged_widget_stays_under_the_pointer()
    {
        pad.Add<DragBase>();
        Hand.Drag("pad", new(200, -300));
        // The drag begins only after a few units, and from there on it follows.
        Vector2 left = place + new Vector2(200, -300) - Hand.PlaceOf(pad);
        Assert.True(left.Length() < 40, $"It stays back by {left}.");
    }

    [Fact]
    public void Widgets_tell_their_new_values()
    {
        var toggle = pad.Add<Toggle>();
        toggle.AddChange((isOn, which) => heard.Add($"{isOn} {which == toggle}"));
        Hand.Click(pad);
        Assert.Equal(["True True"], heard);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 2)]
    public void A_model_behind_the_interface_is_not_pressed_unless_it_wants_to_be(bool needCheck, int presses)
    {
        var camera = new SceneObject("camera") { Tag = "MainCamera" }.Add<Engine.Rendering.Camera>();
        (camera.IsOrthographic, camera.Transform.Position) = (true, new(0, 0, -10));
        var ball = new SceneObject("ball");
        ball.Add<Engine.Physics.SphereCollider>().Radius = 3;
        var model = ball.Add<ModelClick>();
        model.needCheck = needCheck;
        model.pressEvent.Add(() => heard.Add("press"));
        Play(2);
        Hand.Click(place + new Vector2(200, 0));
        Hand.Click(place);
        Assert.Equal(presses, heard.Count);
    }
}

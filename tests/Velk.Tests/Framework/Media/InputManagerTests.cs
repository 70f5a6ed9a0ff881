using Engine.Rendering;
using Engine.UI;
using GameFramework;
using NewVelk;

namespace Velk.Tests.Framework.Media;

public sealed class InputManagerTests : IDisposable
{
    private readonly List<string> told = [];
    private GameHost game = null!;

    public void Dispose() => game.Dispose();

    private void Begin(DevicePlatform platform = DevicePlatform.Desktop)
    {
        game = new(FirstScene.Settings with { Device = new() { Platform = platform } });
        InputManager.AddTouchBeginListener((x, y) => told.Add($"begin {x} {y}"));
        InputManager.AddTouchMoveListener((x, y) => told.Add($"move {x} {y}"));
        InputManager.AddTouchHoldListener((x, y) => told.Add($"hold {x} {y}"));
        InputManager.AddTouchEndListener((x, y) => told.Add($"end {x} {y}"));
        InputManager.AddClickListener((x, y) => told.Add($"click {x} {y}"));
        InputManager.AddMulTouchMoveListener((count, touches) => told.Add($"{count} move {string.Join(' ', touches.Select(static touch => touch.x))}"));
        InputManager.AddMulTouchHoldListener((count, _) => told.Add($"{count} hold"));
        InputManager.AddMulTouchEndListener(() => told.Add("all up"));
        InputManager.AddScaleListener(value => told.Add($"scale {value}"));
        InputManager.AddKeyDownListener(key => told.Add($"{key} down"));
        InputManager.AddKeyHoldListener(keys => told.Add($"held {string.Join(' ', keys)}"));
        InputManager.AddKeyUpListener(key => told.Add($"{key} up"));
        game.Step();
    }

    /// <summary>Plays a frame and tells what came of it.</summary>
    private string Frame()
    {
        told.Clear();
        game.Step();
        return string.Join(", ", told);
    }

    [Theory]
    [InlineData(DevicePlatform.Desktop, 49, "click 149 50, end 149 50")]
    [InlineData(DevicePlatform.Desktop, 50, "end 150 50")]
    [InlineData(DevicePlatform.Phone, 49, "end 149 50, click 149 50")]
    public void A_touch_that_ends_near_its_begin_is_a_click(DevicePlatform platform, float way, string expected)
    {
        Begin(platform);
        game.Input.ReportMove(new(100, 50));
        game.Input.ReportButton(0, true);
        Assert.Equal("begin 100 50", Frame());
        Assert.Equal("hold 100 50", Frame());
        game.Input.ReportMove(new(100 + way, 50));
        Assert.Equal($"move {100 + way} 50", Frame());
        Assert.Equal($"hold {100 + way} 50", Frame());
        game.Input.ReportButton(0, false);
        Assert.Equal(expected, Frame());
        Assert.Equal(platform == DevicePlatform.Phone ? "all up" : "", Frame());
    }

    [Fact]
    public void Fingers_that_spread_scale_and_a_single_one_goes_on_alone()
    {
        Begin(DevicePlatform.Phone);
        game.Input.ReportMove(new(100, 0));
        game.Input.ReportButton(0, true);
        game.Input.ReportTouch(1, new(200, 0), TouchPhase.Began);
        Assert.Equal("2 hold", Frame());
        game.Input.ReportTouch(1, new(250, 0), TouchPhase.Moved);
        Assert.Equal("2 move 100 250, scale 1", Frame());
        game.Input.ReportTouch(1, new(250, 0), TouchPhase.Ended);
        Assert.Equal("", Frame());
        game.Input.ReportMove(new(130, 0));
        Assert.Equal("move 130 0", Frame());

        // A new pair of fingers is not measured against the last one.
        game.Input.ReportTouch(2, new(900, 0), TouchPhase.Began);
        game.Input.ReportMove(new(140, 0));
        Assert.Equal("2 move 140 900", Frame());
    }

    [Fact]
    public void Keys_are_told_once_however_long_they_are_held()
    {
        Begin();
        game.Input.ReportKey(Key.A, true);
        Assert.Equal("A down, held A", Frame());
        game.Input.ReportKey(Key.A, true, isRepeat: true);
        Assert.Equal("held A", Frame());
        game.Input.ReportKey(Key.B, true);
        Assert.Equal("B down, held A B", Frame());
        game.Input.ReportKey(Key.A, false);
        game.Input.ReportWheel(0.5f);
        Assert.Equal("scale 0.5, A up, held B", Frame());
        InputManager.Shutdown();
        game.Input.ReportKey(Key.B, false);
        Assert.Equal("", Frame());
    }

    [Fact]
    public void A_point_belongs_to_the_widgets_that_take_it()
    {
        Begin();
        var canvas = new SceneObject("Canvas", layout: true).Add<Canvas>();
        canvas.Add<HitTester>();
        var other = new SceneObject("Other", layout: true).Add<Canvas>();
        new SceneObject("Button", canvas.Transform, layout: true).Add<Image>().Layout.SizeDelta = new(100, 100);
        game.Step();
        ClickIsOverUI over = ClickIsOverUI.Instance;
        Assert.Equal((true, false), (over.IsPointerOverUIObject(540, 960), over.IsPointerOverUIObject(10, 10)));
        Assert.Equal((true, false), (over.IsPointerOverUIObject(canvas, 540, 960), over.IsPointerOverUIObject(other, 540, 960)));
        game.Events.Enabled = false;
        Assert.True(over.IsPointerOverUIObject(10, 10));
    }

    [Theory]
    [InlineData(1080, 1920, 1)]
    [InlineData(1080, 2340, 1.21875f)]
    public void A_taller_screen_shows_more_instead_of_less_across(float width, float height, float factor)
    {
        Begin();
        game.Screen.Size = new(width, height);
        foreach (bool isFlat in (bool[])[true, false])
        {
            var camera = new SceneObject("Camera").Add<Camera>();
            (camera.IsOrthographic, camera.HalfHeight, camera.FieldOfView) = (isFlat, 5, 40);
            camera.Add<CameraAdjust>();
            game.Step();
            Assert.Equal((isFlat ? 5 * factor : 5, isFlat ? 40 : 40 * factor), (camera.HalfHeight, camera.FieldOfView));
        }
    }
}

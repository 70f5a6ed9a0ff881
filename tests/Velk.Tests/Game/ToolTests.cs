using System.Numerics;
using Engine.UI;
using GameFramework;
using NewVelk;
using NewVelk.UI.MainMenu;

namespace Velk.Tests.Game;

public sealed class ToolTests : GameTest
{
    private static ToolControl Tools => ToolControl.I;

    [Fact]
    public void The_clock_goes_on()
    {
        long before = Tools.GetNowTimeSec();
        Wall.Now = Wall.Now.AddHours(30);
        Assert.Equal(before + 30 * 3600, Tools.GetNowTimeSec());
        Assert.Equal(Wall.Now.Date.AddDays(1), DateTime.UnixEpoch.AddSeconds(Tools.TomorrowTimeSec()));
    }

    [Fact]
    public void The_game_tells_when_it_knows_the_time()
    {
        int told = 0;
        MsgDispatcher.AddEventListener(NewVelk.GlobalEventType.GetServerTime, _ => told++);
        Tools.OnInit();
        Tools.LoadSystemTime(() => told += 10);
        Assert.Equal(0, told);
        Play(2);
        Assert.Equal((11, Tools.GetNowTimeSec()), (told, Tools.NowTime));
    }

    [Fact]
    public void A_curve_ends_at_its_last_point()
    {
        Vector3[] points = Tools.GetBeizerArray(Vector3.Zero, new(1, 2, 0), new(2, 0, 0), 2);
        Assert.Equal([new(1, 1, 0), new(2, 0, 0)], points);
    }

    [Theory]
    [InlineData(2160, false)]
    [InlineData(2340, true)]
    public void A_screen_more_than_twice_as_tall_as_wide_may_have_a_notch(float height, bool isTall)
    {
        Game.Screen.Size = new(1080, height);
        Assert.Equal(isTall, Tools.IsBang());
    }

    [Fact]
    public void The_nearest_canvas_is_one_above()
    {
        var outer = new SceneObject("outer", layout: true).Add<Canvas>();
        var inner = new SceneObject("inner", outer.Transform, layout: true).Add<Canvas>();
        Assert.Equal((outer, null), (Tools.FindNearCanvas(inner.Transform), Tools.FindNearCanvas(outer.Transform)));
    }

    [Fact]
    public void An_empty_text_opens_nothing()
    {
        Tools.ShowPopTxt("");
        Assert.Null(GameModule.UI.GetUI<ComPopTextUI>());
        Tools.ShowPopTxt("a text");
        Assert.NotNull(GameModule.UI.GetUI<ComPopTextUI>());
    }
}

using System.Numerics;
using NewVelk;
using NewVelk.UI.MainMenu;

namespace Velk.Tests.Game.Menus;

/// <summary>From the start of the program to the first level, as a new player goes.</summary>
public sealed class WayTests : MenuTest
{
    [Fact]
    public void A_new_player_finds_the_first_level_and_nothing_else()
    {
        EnterMap();
        float first = Height;
        Hand.Drag(new Vector2(900, 1400), new(0, -300));
        Hand.Wait(2);
        Assert.InRange(Height, first + 3, first + 15);

        Hand.Click("Lounge/5");
        Hand.Wait(0.5f);
        Assert.Null(Screen<EnterLevelUI>());

        Hand.Drag(new Vector2(900, 500), new(0, 900));
        Hand.Wait(2);
        Hand.Click("Lounge/1");
        WaitFor("btnEnter");
        Assert.Equal(("Level 1", "1"), (Text("BG/Title"), Text("BallNum")));
        Hand.Click("btnClose");
        Hand.Wait(0.5f);
        Assert.Null(Screen<EnterLevelUI>());

        Start();
        EnterMap();
        Assert.Equal((first, 1001), (Height, SceneControl.I.GetSelectID()));
        Assert.Empty(Complaints);
    }
}

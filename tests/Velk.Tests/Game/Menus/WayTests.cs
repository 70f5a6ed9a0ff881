using System.Numerics;
using GameFramework;
using NewVelk;
using NewVelk.UI.MainMenu;

namespace Velk.Tests.Game.Menus;

/// <summary>From the start of the program to the first level.</summary>
public sealed class WayTests : MenuTest
{
    [Fact]
    public void A_new_player_finds_the_first_level()
    {
        WaitFor("StartBtn");
        Hand.Click("StartBtn");
        WaitFor(() => Screen<LoadingUI>() == null, "the map");
        Hand.Wait(2);
        Hand.Drag(new Vector2(540, 900), new(0, -200));
        Hand.Wait(1);
        Assert.Null(Screen<EnterLevelUI>());
    }
}

using System.Globalization;
using System.Numerics;
using Engine.Rendering;
using GameFramework;
using NewVelk;
using NewVelk.UI.MainMenu;
using Velk.Tests.Game.Menus;

namespace Velk.Tests.Game.EatBall;

/// <summary>The whole game in the hands of a player who has come so far that eat-ball is open.</summary>
public abstract class EatBallTest(bool hasLetters = false) : MenuTest(hasLetters)
{
    private const int OpenFrom = 5;

    protected static EBTable Table => EBTable.Instance!;

    protected static BallComponent Eater => SceneControl.I.GetWhiteBall()!;

    protected static List<BallComponent> Balls => SceneControl.I.GetBallList();

    /// <summary>Goes from the start of the game to the eat-ball map.</summary>
    /// <param name="level">The player's current level there.</param>
    protected void OpenMap(int level)
    {
        WaitFor(() => MineGameMain.EnterGame, "the end of the login");
        PlayerControl.I.UnlockLevel(OpenFrom);
        PlayerControl.I.UnlockEBLevel(level);
        WaitFor("StartBtn");
        Hand.Click("StartBtn");
        WaitFor("EatBall/Background");
        Hand.Wait(2);
        Hand.Click("EatBall/Background");
        WaitFor($"Level{level}");
        Hand.Wait(0.5f);
    }

    /// <summary>Lets a level begin with other balls than usual.</summary>
    protected static void LayTable(int level, int size, string balls, string places)
    {
        int id = ConstData.EBLevelStartNum + level;
        Dictionary<int, SceneConfig> levels = SceneControl.I.GetEBSceneDic();
        levels[id] = new(levels[id]) { StartSize = size, BallNames = balls, BallPositions = places };
    }

    /// <summary>Enters a level from its plate on the map.</summary>
    protected void Enter(int level)
    {
        Hand.Click($"Level{level}");
        EnterFromDialog();
    }

    protected void EnterFromDialog()
    {
        WaitFor(() => Screen<EnterLevelUI>()?.gameObject.Exists() == true, "the way into the level");
        Hand.Wait(0.5f);
        Hand.Click("btnEnter");
        WaitFor(() => EBTable.Instance is { Sleep: true, ballNum: > 0 }, "the table");
        Hand.Wait(0.5f);
    }

    /// <summary>Taps on a place of the table; the cue turns there.</summary>
    /// <param name="x">From the table's middle, up the screen.</param>
    /// <param name="z">From the table's middle, to the left.</param>
    protected void AimAt(float x, float z)
    {
        Vector3 place = Camera.Main!.ToScreen(EBLoad.instance!.CurTablePos + new Vector3(x, 0, z));
        Hand.Click(new Vector2(place.X, place.Y));
        Hand.Wait(0.2f);
    }

    /// <summary>Pulls the slider and lets go, and waits until everything rests.</summary>
    protected void Strike(float power)
    {
        Hand.Drag("PowerSlider/Way/Knob", new Vector2(0, -824 * power));
        Assert.False(Table.Sleep, "The cue does not strike.");
        WaitForRest();
    }

    protected void WaitForRest()
    {
        for (int i = 0; i < 900 && !Table.Sleep; i++) Game.Step();
        Assert.True(Table.Sleep, "The balls do not come to rest.");
    }
}

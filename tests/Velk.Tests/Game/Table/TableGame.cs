using System.Numerics;
using GameFramework;
using NewVelk;
using NewVelk.UI.MainMenu;

namespace Velk.Tests.Game.Table;

/// <summary>The whole game at the table of a level. The player plays it with a mouse.</summary>
public class TableGame : PlayedGame
{
    private const int EatBallOpensAt = 5;

    /// <param name="level">Null for a test that finds its own way to a table.</param>
    /// <param name="hasLesson">Whether the level begins with its lesson, as for a new player.</param>
    public TableGame(int? level = 1001, bool hasLesson = false, bool hasLetters = false) : base(hasLetters)
    {
        if (level is { } id) Enter(id, hasLesson);
    }

    public static TableBase Table => TableBase.Current!;

    /// <summary>In eat-ball the eater.</summary>
    public static BallComponent CueBall => SceneControl.I.GetWhiteBall()!;

    public static List<BallComponent> Balls => SceneControl.I.GetBallList();

    /// <summary>The table's middle.</summary>
    public static Vector3 Middle => LoadControl.instance.OrNull()?.CurTablePos ?? EBLoad.instance!.CurTablePos;

    /// <summary>Where the cue points, in degrees.</summary>
    public static float Yaw => CueControl.I.CueTransform()!.LocalAngles.Y;

    /// <summary>Whether the balls rest and no prop is at work.</summary>
    public bool IsShotFree => Table.Sleep && Host.Scenes.FindComponent<PowerSlider>() is { IsUsable: true };

    /// <summary>Lets an eat-ball level begin with other balls than usual.</summary>
    /// <param name="level">From 1 on.</param>
    public static void LayEatBall(int level, int size, string balls, string places)
    {
        int id = ConstData.EBLevelStartNum + level;
        Dictionary<int, SceneConfig> levels = SceneControl.I.GetEBSceneDic();
        levels[id] = new(levels[id]) { StartSize = size, BallNames = balls, BallPositions = places };
    }

    /// <summary>Goes from the start of the game to the map of eat-ball.</summary>
    /// <param name="level">The player's current level there, from 1 on.</param>
    public void EnterEatBallMap(int level)
    {
        LogIn();
        PlayerControl.I.UnlockLevel(EatBallOpensAt);
        PlayerControl.I.UnlockEBLevel(level);
        EnterMap();
        Hand.Click("EatBall/Background");
        WaitFor($"Level{level}");
        Hand.Wait(0.5f);
    }

    /// <summary>Enters an eat-ball level from its plate on the map.</summary>
    public void EnterFromMap(int level)
    {
        Hand.Click($"Level{level}");
        EnterFromDialog();
    }

    public void EnterFromDialog()
    {
        Until(() => Screen<EnterLevelUI>()?.gameObject.Exists() == true);
        Hand.Wait(0.5f);
        Hand.Click("btnEnter");
        Until(() => EBTable.Instance is { Sleep: true, ballNum: > 0 });
        Hand.Wait(0.5f);
    }

    /// <summary>Lays a ball down, and shows the aim anew.</summary>
    /// <param name="x">From the table's middle, up the screen.</param>
    /// <param name="z">From the table's middle, to the left.</param>
    public static void Put(BallComponent ball, float x, float z)
    {
        ball.Transform.Position = new(Middle.X + x, ball.Transform.Position.Y, Middle.Z + z);
        if (ball == CueBall) CueControl.I.CueTransform()!.Position = ball.Transform.Position;
        Table.RayCast();
    }

    /// <summary>Taps on a place of the table; the cue turns there.</summary>
    /// <param name="x">From the table's middle, up the screen.</param>
    /// <param name="z">From the table's middle, to the left.</param>
    public void AimAt(float x, float z)
    {
        Hand.Click(OnScreen(Middle + new Vector3(x, 0, z)));
        Hand.Wait(0.2f);
    }

    /// <summary>Turns the cue with the ruler, little by little.</summary>
    /// <param name="tolerance">In degrees.</param>
    public void TurnTo(float yaw, float tolerance = 0.03f)
    {
        Vector2 at = Hand.PlaceOf(Hand.Find("RulerUI"));
        Hand.Press(at);
        for (float left = Angles.Between(Yaw, yaw); Math.Abs(left) > tolerance; left = Angles.Between(Yaw, yaw))
        {
            Hand.MoveTo(at += new Vector2(left > 0 ? -1 : 1, 0) * (Math.Abs(left) > 1 ? 10 : 1));
            Assert.NotEqual(left, Angles.Between(Yaw, yaw));
        }
        Hand.Release();
    }

    /// <summary>Chooses the point that the cue strikes, on the large ball.</summary>
    /// <param name="spin">From the ball's middle, as a share of its width.</param>
    public void SetSpin(Vector2 spin)
    {
        Hand.Click("HitPointBtn");
        Until(() => GameModule.UI.UIList.ContainsKey(nameof(SideUI)) && Hand.TryFind("Point") != null, 2);
        Hand.Wait(0.2f);
        Hand.Drag("Ball", (spin - SceneControl.I.GetSideValue()) * Hand.Find("Ball").Layout.Size, frames: 40); // too slow for a tap
        Hand.Click("CloseBtn");
        Until(() => !GameModule.UI.UIList.ContainsKey(nameof(SideUI)), 2);
    }

    /// <summary>Strikes, and waits until the balls rest.</summary>
    /// <param name="power">From 0 to 1.</param>
    public void Shoot(float power)
    {
        Strike(power);
        Assert.False(Table.Sleep, "The cue does not strike.");
        Until(static () => Table.Sleep, 15);
    }

    public void WaitForRest() => Until(() => IsShotFree, 15);
}

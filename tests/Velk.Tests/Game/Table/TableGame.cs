using System.Numerics;
using Engine.Rendering;
using Engine.Testing;
using GameFramework;
using NewVelk;
using NewVelk.UI.MainMenu;

namespace Velk.Tests.Game.Table;

/// <summary>The whole game with its packed content, at the table of a level. The player plays it with a mouse.</summary>
internal sealed class TableGame : IDisposable
{
    private readonly List<string> complaints = [];

    /// <param name="hasLesson">Whether the level begins with its lesson, as for a new player.</param>
    public TableGame(int level = 1001, GameSettings? settings = null, bool hasLesson = false)
    {
        Host = new(settings ?? FirstScene.Settings);
        Host.Logged += line =>
        {
            if (line.Kind is LogKind.Error or LogKind.Exception or LogKind.Assert) complaints.Add(line.Text);
        };
        Hand = new(Host);
        FirstScene.Open();
        Until(() => MineGameMain.EnterGame, 5);
        Enter(level, hasLesson);
    }

    /// <summary>Plays on in a game that stands at a table already.</summary>
    public TableGame(GameHost host, Hand hand) => (Host, Hand) = (host, hand);

    public GameHost Host { get; }

    public Hand Hand { get; }

    /// <summary>Errors in the log so far.</summary>
    public IReadOnlyList<string> Complaints => complaints;

    public static TableBase Table => TableBase.Current!;

    public static BallComponent CueBall => SceneControl.I.GetWhiteBall()!;

    public static List<BallComponent> Balls => SceneControl.I.GetBallList();

    /// <summary>Where the cue points, in degrees.</summary>
    public static float Yaw => CueControl.I.CueTransform()!.LocalAngles.Y;

    public void Dispose() => Host.Dispose();

    public void Enter(int level, bool hasLesson = false)
    {
        bool isThere = false;
        if (hasLesson) SceneControl.I.LoadNormalScene(level, retry: false, () => isThere = true);
        else LevelShortcut.Take(level, () => isThere = true);
        Until(() => isThere, 5);
        if (hasLesson) GuideControl.I.StartGuide(level);
        Hand.Wait(0.3f);
    }

    /// <summary>Plays until something holds, for so many real seconds at most.</summary>
    public void Until(Func<bool> holds, float seconds)
    {
        for (float left = seconds; !holds(); left -= 1 / 60f)
        {
            Assert.True(left > 0, $"It does not come. Open: {string.Join(' ', GameModule.UI.UIList.Keys)}\n{string.Join('\n', complaints)}");
            Host.Step();
        }
    }

    /// <summary>Lays a ball down, and shows the aim anew.</summary>
    /// <param name="x">From the table's middle, up the screen.</param>
    /// <param name="z">From the table's middle, to the left.</param>
    public static void Put(BallComponent ball, float x, float z)
    {
        Vector3 middle = LoadControl.instance!.CurTablePos;
        ball.Transform.Position = new(middle.X + x, ball.Transform.Position.Y, middle.Z + z);
        if (ball == CueBall) CueControl.I.CueTransform()!.Position = ball.Transform.Position;
        Table.RayCast();
    }

    /// <summary>Taps on a place of the table; the cue turns there.</summary>
    /// <param name="x">From the table's middle, up the screen.</param>
    /// <param name="z">From the table's middle, to the left.</param>
    public void AimAt(float x, float z)
    {
        Vector3 place = Camera.Main!.ToScreen(LoadControl.instance!.CurTablePos + new Vector3(x, 0, z));
        Hand.Click(new Vector2(place.X, place.Y));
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

    /// <summary>Pulls the slider and lets go.</summary>
    /// <param name="power">From 0 to 1.</param>
    public void Strike(float power) => Hand.Drag("PowerSlider/Way/Knob", new(0, -824 * power));

    /// <summary>Whether the balls rest and no prop is at work.</summary>
    public bool IsShotFree => Table.Sleep && Host.Scenes.FindComponent<PowerSlider>() is { IsUsable: true };

    public void WaitForRest() => Until(() => IsShotFree, 15);
}

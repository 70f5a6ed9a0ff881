using System.Numerics;
using Engine.Testing;
using GameFramework;
using NewVelk;

namespace Velk.Tests.Game.Table;

/// <summary>The whole game with its packed content, at the table of a level.</summary>
internal sealed class TableGame : IDisposable
{
    private readonly List<string> complaints = [];

    public TableGame(int level = 1001, GameSettings? settings = null)
    {
        Host = new(settings ?? FirstScene.Settings);
        Host.Logged += line =>
        {
            if (line.Kind is LogKind.Error or LogKind.Exception or LogKind.Assert) complaints.Add(line.Text);
        };
        Hand = new(Host);
        FirstScene.Open();
        Until(() => MineGameMain.EnterGame, 5);
        Enter(level);
    }

    public GameHost Host { get; }

    public Hand Hand { get; }

    /// <summary>Errors in the log so far.</summary>
    public IReadOnlyList<string> Complaints => complaints;

    public static TableControl Table => TableControl.Instance!;

    public static BallComponent CueBall => SceneControl.I.GetWhiteBall()!;

    public static List<BallComponent> Balls => SceneControl.I.GetBallList();

    public static Transform Cue => CueControl.I.CueTransform()!;

    public void Dispose() => Host.Dispose();

    public void Enter(int level)
    {
        bool isThere = false;
        SceneControl.I.SetGameMode(GameMode.Normal);
        SceneControl.I.LoadNormalScene(level, retry: false, () => isThere = true);
        Until(() => isThere, 5);
        Hand.Wait(0.3f);
    }

    /// <summary>Plays until something holds, for so many real seconds at most.</summary>
    public void Until(Func<bool> holds, float seconds)
    {
        for (float left = seconds; !holds(); left -= 1 / 60f)
        {
            Assert.True(left > 0, "It does not come.\n" + string.Join('\n', complaints));
            Host.Step();
        }
    }
}

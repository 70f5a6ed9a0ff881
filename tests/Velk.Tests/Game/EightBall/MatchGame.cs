using System.Numerics;
using Engine.Desktop;
using Engine.Desktop.Text;
using Engine.Testing;
using GameFramework;
using NewVelk;

namespace Velk.Tests.Game.EightBall;

/// <summary>The whole game with its packed content, at the table of a match.</summary>
internal sealed class MatchGame : IDisposable
{
    private readonly List<string> complaints = [];
    private readonly Typesetter? typesetter;

    /// <param name="hasLetters">Whether texts are really set, for pictures.</param>
    public MatchGame(int seed = 1, bool hasLetters = false, GameSettings? settings = null)
    {
        settings ??= FirstScene.Settings;
        if (hasLetters) settings = settings with { Typesetter = typesetter = new() };
        Host = new(settings);
        Host.Logged += line =>
        {
            if (line.Kind is LogKind.Error or LogKind.Exception or LogKind.Assert) complaints.Add(line.Text + "\n" + line.Trace);
        };
        Hand = new(Host);
        FirstScene.Open();
        Until(() => MineGameMain.EnterGame, 5);
        RandomHelper.Seed(seed);
        SceneControl.I.SetGameMode(GameMode.EightBall);
    }

    public GameHost Host { get; }

    public Hand Hand { get; }

    /// <summary>Errors in the log so far.</summary>
    public IReadOnlyList<string> Complaints => complaints;

    public static EtPoolGameInfo Match => EightBallControl.etPoolGameInfo!;

    public static RoundInfo Round => Match.curRoundInfo;

    public static EightBallTableControl Table => EightBallTableControl.Instance!;

    public static BallComponent CueBall => SceneControl.I.GetWhiteBall()!;

    public void Dispose()
    {
        Host.Dispose();
        typesetter?.Dispose();
    }

    /// <summary>Begins a match and waits for its first turn.</summary>
    public void Begin(int level = 1, Player.PlayerIndex breaker = Player.PlayerIndex.PlayerA)
    {
        EightBallControl.I.AIRobotLevel = level;
        EightBallControl.I.CreatEtPoolGameInfo();
        Round.playerIndex = breaker;
        SceneControl.I.LoadEightBallScene(EightBallControl.I.StartGameDelayed);
        Until(() => EightBallControl.I.InGame, 5);
        Hand.Wait(0.3f);
    }

    /// <summary>Plays until something holds, for so many real seconds at most.</summary>
    public void Until(Func<bool> holds, float seconds)
    {
        for (float left = seconds; !holds(); left -= 1 / 60f)
        {
            if (left <= 0) Assert.Fail("It does not come.\n" + string.Join('\n', complaints));
            Host.Step();
        }
    }

    public void TakePicture(string name)
    {
        if (Environment.GetEnvironmentVariable("PICTURES") is not { Length: > 0 } pictures) return;
        Snapshot.Take(Host, (int)Host.Screen.Width, (int)Host.Screen.Height).Save(Path.Combine(pictures, name + ".png"));
    }
}

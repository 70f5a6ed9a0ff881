using GameFramework;
using NewVelk;

namespace Velk.Tests.Game.EightBall;

/// <summary>The whole game at the table of a match.</summary>
public class MatchGame : PlayedGame
{
    /// <param name="hasLetters">Whether texts are really set, for pictures.</param>
    public MatchGame(int seed = 1, bool hasLetters = false, float height = 1920) : base(hasLetters, height)
    {
        LogIn();
        RandomHelper.Seed(seed);
        SceneControl.I.SetGameMode(GameMode.EightBall);
    }

    public static EtPoolGameInfo Match => EightBallControl.etPoolGameInfo!;

    public static RoundInfo Round => Match.curRoundInfo;

    public static EightBallTableControl Table => EightBallTableControl.Instance!;

    public static BallComponent CueBall => SceneControl.I.GetWhiteBall()!;

    /// <summary>Begins a match and waits for its first turn.</summary>
    public void Begin(int level = 1, Player.PlayerIndex breaker = Player.PlayerIndex.PlayerA)
    {
        EightBallControl.I.AIRobotLevel = level;
        EightBallControl.I.CreatEtPoolGameInfo();
        Round.playerIndex = breaker;
        SceneControl.I.LoadEightBallScene(EightBallControl.I.StartGameDelayed);
        Until(() => EightBallControl.I.InGame && IsStartOver, 5);
        Hand.Wait(0.3f);
    }

    /// <summary>Leaves only some balls on the table, the cue ball being 0, each at its place.</summary>
    public static void Lay(params (int Number, float X, float Z)[] balls)
    {
        foreach (BallComponent ball in SceneControl.I.GetBallList().Append(CueBall))
        {
            int at = Array.FindIndex(balls, place => place.Number == ball.BallNum);
            ball.BallState = at < 0 ? BallComponent.OutOfPlay : BallComponent.OnTable;
            ball.Object.Active = at >= 0;
            if (at >= 0) ball.Transform.Position = new(balls[at].X, ball.Transform.Position.Y, balls[at].Z);
        }
        Match.allEnterBalls.Clear();
        foreach (BallComponent ball in SceneControl.I.GetBallList())
            if (!ball.IsOnTable) Match.allEnterBalls.Add(ball.BallNum);
    }

    /// <summary>Gives a seat the next turn, and its player solids unless that is the break.</summary>
    public static void GiveTurn(Player.PlayerIndex seat, bool isFreeBall = false, bool isBreak = false)
    {
        if (!isBreak)
            (Match.Self.hitBallType, Match.Opponent.hitBallType) = seat == Player.PlayerIndex.PlayerA
                ? (EHitBallType.SolidBall, EHitBallType.StripBall)
                : (EHitBallType.StripBall, EHitBallType.SolidBall);
        (Round.playerIndex, Round.IsFreeBall) = (seat, isFreeBall);
        Round.status = isBreak ? RoundInfo.GamePlayState.E_KaiGan : RoundInfo.GamePlayState.E_FenPei;
        foreach (Player player in Match.players) player.input.CloseInput();
        EightBallControl.I.BeginRound();
        for (int i = 0; i < 6; i++) GameHost.Current.Step();
    }
}

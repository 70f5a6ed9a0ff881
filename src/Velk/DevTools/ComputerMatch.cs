using GameFramework;
using NewVelk.UI.MainMenu;

namespace NewVelk;

/// <summary>A match that the computer has played against itself: for those who tune its levels, and for tests.</summary>
/// <param name="ShotsOfA">How often seat A shot.</param>
/// <param name="RunsOfA">How often it went on after that.</param>
/// <param name="FoulsOfA">How often it gave the other one the cue ball in hand.</param>
public sealed record ComputerMatch(bool IsWonByA, int ShotsOfA, int RunsOfA, int FoulsOfA)
{
    private const float FrameSeconds = 0.05f, LongestMatch = 3600;

    /// <summary>Begins the game, which has to be done once before it can play.</summary>
    public static void Open(GameHost game)
    {
        FirstScene.Open();
        Step(game, static () => MineGameMain.EnterGame && MapCameraControl.Instance.Exists());
    }

    /// <summary>Lets two levels play a match to its end, as fast as the machine can.</summary>
    /// <param name="frame">The seconds that each frame takes, which makes no difference to the match.</param>
    /// <exception cref="TimeoutException">It has no end.</exception>
    public static ComputerMatch Play(GameHost game, int levelA, int levelB, float frame = FrameSeconds)
    {
        int wins = PersonalInfoControl.I.eightBall_winCount;
        AILevel a = AIManager.LevelOf(levelA), b = AIManager.LevelOf(levelB);
        ConstData.AICombat = true;
        EightBallControl.I.CreatEtPoolGameInfo();
        SceneControl.I.LoadEightBallScene(EightBallControl.I.StartGameDelayed);
        Step(game, () =>
        {
            AIManager.ailevelconfig = EightBallControl.I.IsPlayersTurn ? a : b;
            return GameModule.UI.GetUI<EightBallSettleUI>() != null;
        }, frame);

        EtPoolGameInfo match = EightBallControl.etPoolGameInfo!;
        RoundInfo[] turns = [.. match.roundInfoHistory, match.curRoundInfo];
        bool isShooterWinner = PersonalInfoControl.I.eightBall_winCount > wins, isShooterA = IsA(turns[^1]);
        return new(
            isShooterWinner == isShooterA, turns.Count(IsA), AfterA(static next => IsA(next)), AfterA(static next => next.IsFreeBall));

        static bool IsA(RoundInfo turn) => turn.playerIndex == Player.PlayerIndex.PlayerA;

        int AfterA(Func<RoundInfo, bool> isSo) => turns.Zip(turns.Skip(1)).Count(pair => IsA(pair.First) && isSo(pair.Second));
    }

    private static void Step(GameHost game, Func<bool> isOver, float frame = FrameSeconds)
    {
        for (double end = game.Clock.RealNow + LongestMatch; !isOver(); game.Step(frame))
            if (game.Clock.RealNow > end) throw new TimeoutException("A match of the computer against itself has no end.");
    }
}

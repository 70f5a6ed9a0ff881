namespace NewVelk;

// The judge: it notes what happens during a shot, and says what that meant by the rules of eight-ball.
public sealed partial class EightBallControl
{
    /// <summary>Stand in lists of contacts for a cushion, and for no ball at all.</summary>
    private const int Cushion = -1, NoBall = -10;

    private const int CueBall = 0, Black = 8;

    /// <summary>So many balls have to reach a cushion at a break that pots none.</summary>
    private const int BallsOfGoodBreak = 4;

    private static readonly int[] ObjectBalls = [1, 2, 3, 4, 5, 6, 7, 9, 10, 11, 12, 13, 14, 15];

    private List<int> curEnterBalls = [], whiteBallHits = [];
    private Dictionary<int, List<int>> ballHits = [];
    private List<int>? curTargetBalls;
    private bool isTimeOut;

    private static RoundInfo.GamePlayState Status => etPoolGameInfo!.curRoundInfo.status;

    /// <summary>What a player has to pot: what is left of his group, then the black; on an open table all balls but that.</summary>
    public static List<int> GetTargetBalls(Player player)
    {
        if (player.hitBallType == EHitBallType.ENONE) return [.. ObjectBalls];
        bool isSolid = player.hitBallType == EHitBallType.SolidBall;
        List<int> left = [.. ObjectBalls.Where(ball => ball < Black == isSolid && !etPoolGameInfo!.allEnterBalls.Contains(ball))];
        return left.Count > 0 ? left : [Black];
    }

    /// <summary>A ball has touched something.</summary>
    /// <param name="other">Another ball, or -1 for a cushion.</param>
    public void OnBallHit(int ball, int other)
    {
        if (!InGame) return;
        if (ball == CueBall) whiteBallHits.Add(other);
        else if (ballHits.TryGetValue(ball, out List<int>? hits)) hits.Add(other);
        else ballHits[ball] = [other];
    }

    public void OnBallEnterHole(int ball)
    {
        if (!InGame) return;
        curEnterBalls.Add(ball);
        if (IsAllocatedTargetBall(ball))
        {
            ScoreControl.I.AddComboCount();
            ScoreControl.I.AddContinuousCount();
        }
        etPoolGameInfo!.allEnterBalls.Add(ball);
    }

    /// <summary>The shooter has not shot in time.</summary>
    public void InputTimeOver() => isTimeOut = true;

    /// <inheritdoc cref="InputTimeOver"/>
    public void SetTimeOut() => isTimeOut = true;

    /// <summary>Begins a new record: another turn begins.</summary>
    public void ClearRoundData()
    {
        isTimeOut = false;
        ScoreControl.I.ResetContinuousCount();
        curEnterBalls.Clear();
        curTargetBalls?.Clear();
        whiteBallHits.Clear();
        ballHits.Clear();
    }

    /// <summary>Whether a ball was potted in this shot.</summary>
    public bool IsBallPocketed(int ball) => curEnterBalls.Contains(ball);

    /// <summary>What was potted in this shot, without the cue ball.</summary>
    public List<int> GetAllGoalData() => [.. curEnterBalls.Where(static ball => ball > CueBall)];

    /// <summary>What was potted in this shot.</summary>
    public List<int> GetAllGoalDataExtention() => curEnterBalls;

    /// <summary>The first ball that the cue ball touched; -10 when there was none.</summary>
    public int GetFirstHitBall()
    {
        int at = whiteBallHits.FindIndex(static ball => ball > CueBall);
        return at < 0 ? NoBall : whiteBallHits[at];
    }

    /// <summary>How many of the shooter's balls were potted in this shot.</summary>
    public int GoalBallNum()
    {
        int count = 0;
        foreach (int ball in curTargetBalls ?? [])
        {
            if (!IsBallPocketed(ball)) continue;
            Log.Info("进了目标球：" + ball);
            count++;
        }
        return count;
    }

    /// <summary>Whether the shooter has to pot this ball.</summary>
    public bool IsCurTargetBalls(int ball) =>
        (curTargetBalls ??= GetRoundPlayer(true) is { } shooter ? GetTargetBalls(shooter) : []).Contains(ball);

    /// <summary>The same once the players have their groups; until then no ball is anybody's.</summary>
    public bool IsAllocatedTargetBall(int ball) => Status == RoundInfo.GamePlayState.E_FenPei && IsCurTargetBalls(ball);

    /// <param name="isOnTurn">The shooter's balls; else those of the other player.</param>
    public List<int> GetPlayerTargetBalls(bool isOnTurn) => GetTargetBalls(GetRoundPlayer(isOnTurn)!);

    /// <summary>What a player has left to pot; nothing as long as the table is open.</summary>
    public List<int> GetAllocatedTargetBalls(Player.PlayerIndex seat) =>
        GetPlayer(seat) is { } player && Status == RoundInfo.GamePlayState.E_FenPei ? GetTargetBalls(player) : [];

    /// <summary>Says what the shot meant, and tells the players of a foul.</summary>
    /// <param name="foul">Counts only for a foul.</param>
    public void JudgeRound(bool isLate, out RoundType type, out FoulType foul)
    {
        (type, foul) = (RoundType.Foul, FoulType.FreeBall);
        if (isLate)
        {
            SendMessageToUI("8Ball17");
            foul = FoulType.TimeOut;
        }
        else if (IsBallPocketed(Black))
        {
            if (curTargetBalls is [Black])
                type = !IsBallPocketed(CueBall) && GetFirstHitBall() == Black ? RoundType.GameWin : RoundType.GameLose;
            else if (Status == RoundInfo.GamePlayState.E_KaiGan) foul = FoulType.StartHitNormalFoul;
            else type = RoundType.GameLose;
        }
        else if (FindFoul() is { } tip) SendMessageToUI(tip);
        else type = GoesOn() ? RoundType.Continue : RoundType.Normal;
    }

    /// <summary>The first rule that the shot broke, as the key of its tip.</summary>
    internal string? FindFoul()
    {
        if (IsBallPocketed(CueBall)) return "8Ball7";
        int first = GetFirstHitBall();
        if (first == NoBall)
        {
            KLog.Log("白球没撞到东西 犯规+自由球");
            return "8Ball6";
        }
        if (!IsCurTargetBalls(first))
        {
            KLog.Log("玩家击的不是自己的目标球 犯规+自由球");
            return GetRoundPlayer(true)!.hitBallType == EHitBallType.SolidBall ? "8Ball3" : "8Ball4";
        }
        if (curEnterBalls.Count > 0) return null;

        int atCushion = ballHits.Values.Count(static hits => hits.Contains(Cushion));
        if (Status == RoundInfo.GamePlayState.E_KaiGan)
        {
            if (atCushion >= BallsOfGoodBreak) return null;
            KLog.Log("发球犯规 不到四个球撞墙");
            return "8Ball18";
        }
        if (atCushion > 0) return null;
        KLog.Log("击球犯规 没有球撞墙");
        return "8Ball23";
    }

    /// <summary>Whether the shooter keeps the table after a fair shot: on an open table by any pot, later by one of his own balls.</summary>
    private bool GoesOn() => curEnterBalls.Count > 0 && (Status != RoundInfo.GamePlayState.E_FenPei || GoalBallNum() > 0);
}

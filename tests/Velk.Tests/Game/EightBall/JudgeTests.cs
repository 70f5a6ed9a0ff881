using NewVelk;
using State = NewVelk.RoundInfo.GamePlayState;

namespace Velk.Tests.Game.EightBall;

/// <summary>What a shot means by the rules, and who is next.</summary>
public sealed class JudgeTests : CoreTest
{
    private static EightBallControl Match => EightBallControl.I;

    private static EtPoolGameInfo Record => EightBallControl.etPoolGameInfo!;

    private static RoundInfo Round => Record.curRoundInfo;

    /// <param name="shot">What touched what: "0>3" the cue ball the three, "3>c" the three a cushion; "3!" was potted.</param>
    /// <param name="verdict">A foul that gives the cue ball away goes by its tip.</param>
    [Theory]
    [InlineData("break", "0>1 1>c 2>c 3>c 9>c", "Normal")]
    [InlineData("break", "0>1 1>c 1>c 2>c 3>c 0>c", "8Ball18")]
    [InlineData("break", "0>c", "8Ball6")]
    [InlineData("break", "0>1 9! 2!", "Continue")]
    [InlineData("break", "0>1 9! 0!", "8Ball7")]
    [InlineData("break", "0>1 8! 0!", "StartHitNormalFoul")]
    [InlineData("open", "0>9 9! 0>c", "Continue")]
    [InlineData("open", "0>c 0>8 9!", "8Ball4")]
    [InlineData("open", "0>3 0>c", "8Ball23")]
    [InlineData("open", "0>3 7>c", "Normal")]
    [InlineData("open", "0>3 8!", "GameLose")]
    [InlineData("solids", "0>3 3!", "Continue")]
    [InlineData("solids", "0>3 9!", "Normal")]
    [InlineData("solids", "0>3 9! 3!", "Continue")]
    [InlineData("solids", "0>9 3!", "8Ball3")]
    [InlineData("solids", "0>8 8!", "GameLose")]
    [InlineData("stripes", "0>3 9!", "8Ball4")]
    [InlineData("stripes", "0>9 9>3 9!", "Continue")]
    [InlineData("black", "0>8 8!", "GameWin")]
    [InlineData("black", "0>c 0>8 8>9 8!", "GameWin")]
    [InlineData("black", "0>8 8! 0!", "GameLose")]
    [InlineData("black", "0>9 9>8 8!", "GameLose")]
    [InlineData("black", "0>9 9>c", "8Ball3")]
    [InlineData("black", "0>8 9!", "Normal")]
    public void A_shot_is_judged(string table, string shot, string verdict)
    {
        Begin(table);
        Play(shot);
        Match.JudgeRound(false, out RoundType type, out FoulType foul);
        string told = (type, foul) switch
        {
            (RoundType.Foul, FoulType.FreeBall) => Match.FindFoul()!,
            (RoundType.Foul, _) => $"{foul}",
            _ => $"{type}",
        };
        Assert.Equal(verdict, told);
    }

    /// <param name="next">The seat, whether the cue ball is in hand, the state of the table, and the group of seat A.</param>
    [Theory]
    [InlineData("break", "0>1 1>c 2>c 3>c 9>c", "PlayerB False E_NoFenPei ENONE")]
    [InlineData("break", "0>1 9!", "PlayerA False E_NoFenPei ENONE")]
    [InlineData("break", "0>1", "PlayerB True E_NoFenPei ENONE")]
    [InlineData("break", "late", "PlayerB True E_KaiGan ENONE")]
    [InlineData("open", "0>9 9! 3!", "PlayerA False E_FenPei StripBall")]
    [InlineData("open", "0>9 3! 9!", "PlayerA False E_FenPei SolidBall")]
    [InlineData("open", "0>9 9! 0!", "PlayerB True E_NoFenPei ENONE")]
    [InlineData("solids", "0>3 9!", "PlayerB False E_FenPei SolidBall")]
    [InlineData("solids", "late", "PlayerB True E_FenPei SolidBall")]
    public void The_next_turn_follows(string table, string shot, string next)
    {
        Begin(table);
        RoundInfo before = Round;
        if (shot == "late") Match.InputTimeOver();
        else Play(shot);
        Match.AllBallsStop();
        Assert.Equal(next, $"{Round.playerIndex} {Round.IsFreeBall} {Round.status} {Record.Self.hitBallType}");
        Assert.Equal((before, before.RoundId + 1), (Record.roundInfoHistory[^1], Round.RoundId));
        Assert.True(Record.Self.hitBallType == EHitBallType.ENONE || Record.Self.hitBallType != Record.Opponent.hitBallType);
    }

    [Fact]
    public void Potted_balls_leave_the_group_until_only_the_black_is_left()
    {
        Begin("stripes");
        Assert.Equal([9, 10, 11, 12, 13, 14, 15], Match.GetAllocatedTargetBalls(Player.PlayerIndex.PlayerA));
        Play("10! 3! 15!");
        Assert.Equal([9, 11, 12, 13, 14], Match.GetPlayerTargetBalls(true));
        Assert.Equal([1, 2, 4, 5, 6, 7], Match.GetPlayerTargetBalls(false));
        Play("9! 11! 12! 13! 14!");
        Assert.Equal([8], Match.GetPlayerTargetBalls(true));
        Begin("open");
        Play("3!");
        Assert.Empty(Match.GetAllocatedTargetBalls(Player.PlayerIndex.PlayerA));
        Assert.Contains(3, Match.GetPlayerTargetBalls(true));
    }

    [Fact]
    public void A_run_counts_only_the_shooter_s_own_balls()
    {
        Begin("solids");
        Play("0>3 3! 9! 4!");
        Assert.Equal(2, ScoreControl.I.GetComboCount());
        Match.AllBallsStop();
        Step(0.2f);
        Play("0>5 5!");
        Assert.Equal(3, ScoreControl.I.GetComboCount());
        Match.AllBallsStop();
        Step(0.2f);
        Play("0>6 6>c");
        Match.AllBallsStop();
        Assert.Equal(0, ScoreControl.I.GetComboCount());
    }

    [Fact]
    public void Nothing_counts_once_the_match_is_over()
    {
        Begin("black");
        Match.InGame = false;
        Play("0>8 8!");
        Match.AllBallsStop();
        Assert.DoesNotContain(8, Record.allEnterBalls);
        Assert.Equal(0, Round.RoundId);
    }

    /// <summary>Lets seat A be on turn at a table that has come so far.</summary>
    private void Begin(string table)
    {
        Match.CreatEtPoolGameInfoGuide();
        Match.StartGame();
        Round.status = table switch { "break" => State.E_KaiGan, "open" => State.E_NoFenPei, _ => State.E_FenPei };
        if (Round.status == State.E_FenPei)
            (Record.Self.hitBallType, Record.Opponent.hitBallType) = table == "stripes"
                ? (EHitBallType.StripBall, EHitBallType.SolidBall)
                : (EHitBallType.SolidBall, EHitBallType.StripBall);
        if (table == "black") Record.allEnterBalls.AddRange([1, 2, 3, 4, 5, 6, 7]);
        Step(0.2f);
    }

    private static void Play(string shot)
    {
        foreach (string happened in shot.Split(' '))
            if (happened.Split('>') is [var ball, var other]) Match.OnBallHit(int.Parse(ball), other == "c" ? -1 : int.Parse(other));
            else Match.OnBallEnterHole(int.Parse(happened[..^1]));
    }

    private void Step(float seconds) => Play((int)(seconds * 100));
}

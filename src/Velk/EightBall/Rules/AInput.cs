using GameFramework;

namespace NewVelk;

/// <summary>
/// How a player takes part: opening it begins his turn, closing it ends whatever he is doing, however far he got. Both may
/// happen more than once.
/// </summary>
public abstract class AInput(Player player)
{
    protected readonly Player player = player;
    private Routine? resetRoutine;

    /// <summary>Whether the cue ball is ready for him, should he have it in hand.</summary>
    public bool IsResetWhiteBallFinish { get; private set; } = true;

    /// <param name="onlyFreeBall">Nothing is to happen unless the player has the cue ball in hand.</param>
    public virtual void OpenInput(bool onlyFreeBall)
    {
        IsResetWhiteBallFinish = true;
        EightBallControl match = EightBallControl.I;
        if (EightBallControl.IsFreeBall)
        {
            resetRoutine?.Stop();
            IsResetWhiteBallFinish = false;
            resetRoutine = UpdateManager.Instance.StartRoutine(match.ResetWhiteBall(true, OnResetWhiteBallFinish));
            if (EightBallControl.IsInKaiGan) match.ShowPutBallArea(true);
        }
        else if (onlyFreeBall) return;
        if (EightBallControl.etPoolGameInfo!.curRoundInfo.status == RoundInfo.GamePlayState.E_FenPei)
            MsgDispatcher.SendMessage(GlobalEventType.ShowAllocatedTargetBalls, true);
        match.OpenPlayerInput(true);
    }

    public virtual void CloseInput()
    {
        resetRoutine?.Stop();
        resetRoutine = null;
        EightBallTableControl.Instance?.PutBallDown();
        EightBallControl.I.OpenPlayerInput(false);
        MsgDispatcher.SendMessage(GlobalEventType.ShowAllocatedTargetBalls, false);
        EightBallControl.I.ShowPutBallArea(false);
    }

    public void OnResetWhiteBallFinish() => IsResetWhiteBallFinish = true;
}

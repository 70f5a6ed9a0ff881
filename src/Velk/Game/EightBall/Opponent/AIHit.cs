/*
 * One state of the computer's turn. StateExecute starts a routine that waits, turns the chosen
 * shot into a power, hands it to EightBallControl and then ends the state. The shot must already
 * lie in aimanager.finalgoaldata when the wait is over.
 */
using System.Collections;

namespace NewVelk;

/// <summary>Chooses how hard to strike, and leaves that to the player's slider.</summary>
public sealed class AIHit : AIBaseState
{
    private const float MaxHitPower = ConstData.MaxHitPower;

    /// <summary>Softer shots might not arrive.</summary>
    private const float LeastPower = 0.1f;

    public override void StateDestory()
    {
        base.StateDestory();
        EightBallControl.I.OnAIHitDestroy();
    }

    public override void StateExecute() => Begin(HitRoutine());

    private IEnumerator HitRoutine()
    {
        KLog.Log(nameof(AIHit));
        yield return Wait.Seconds(Draw(1, 3));
        EightBallControl.I.AIHit(ChoosePower(aimanager.finalgoaldata!));
        StateEnd();
    }

    private float ChoosePower(AICanGoalSavingData shot)
    {
        // A shot that pots nothing needs no measured effort, so it goes near full power.
        if (!shot.IsPot) return Draw(0.8f, 1) * MaxHitPower;
        float power = EightBallControl.IsInKaiGan ? Draw(0.9f, 1) : shot.Effort(aimanager.whiteBall!.Position, 0.03f, 0.06f, least: 1.6f);
        // The share is held between 0.1 and 1 before scaling: 0.05 becomes 0.1, and 1.4 becomes 1.
        power = Math.Clamp(power, LeastPower, 1) * MaxHitPower;
        KLog.Log("AI击球力量：" + power);
        return power;
    }
}

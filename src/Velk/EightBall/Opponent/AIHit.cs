using System.Collections;

namespace NewVelk;

/// <summary>Chooses how hard to strike, and leaves that to the player's slider.</summary>
public sealed class AIHit : AIBaseState
{
    private const float MaxHitPower = ConstData.MaxHitPower;

    /// <summary>No pot is struck more softly than the first; up to the second, chance adds some.</summary>
    private const float LeastPower = 0.5f * MaxHitPower, BigPower = 0.8f * MaxHitPower;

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
        if (!shot.IsPot) return Draw(0.8f, 1) * MaxHitPower;
        float power = Math.Min(EightBallControl.IsInKaiGan ? Draw(0.9f, 1) * MaxHitPower : ChoosePotPower(shot), MaxHitPower);
        KLog.Log("AI击球力量：" + power);
        return power;
    }

    private float ChoosePotPower(AICanGoalSavingData shot)
    {
        float effort = shot.Effort(aimanager.whiteBall!.Position, 0.03f, 0.06f, least: 1.6f);
        float power = MathF.Truncate(Math.Max(effort, LeastPower));
        if (power <= BigPower) power = MathF.Truncate(shot.isBigPower ? BigPower : Draw(power, BigPower));
        KLog.Log($"AI力量指数：{power / MaxHitPower * 100}%");
        return power;
    }
}

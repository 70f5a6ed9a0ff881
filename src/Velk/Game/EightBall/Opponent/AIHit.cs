using System.Collections;

namespace NewVelk;

/// <summary>Chooses how hard to strike, and leaves that to the player's slider. Pots go at full power.</summary>
public sealed class AIHit : AIBaseState
{
    private const float MaxHitPower = ConstData.MaxHitPower;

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
        float power = ChoosePower(aimanager.finalgoaldata!);
        EightBallControl.I.AIHit(power);
        StateEnd();
    }

    private float ChoosePower(AICanGoalSavingData shot)
    {
        if (!shot.IsPot) return Draw(0.8f, 1) * MaxHitPower;
        bool isBreak = EightBallControl.IsInKaiGan && EightBallControl.IsFreeBall;
        float power = isBreak ? Draw(0.9f, 1) * MaxHitPower : PotPower(shot);
        power = Math.Min(power, MaxHitPower);
        KLog.Log("AI击球力量：" + power);
        return power;
    }

    private float PotPower(AICanGoalSavingData shot)
    {
        const float strong = 0.8f * MaxHitPower;
        float effort = shot.Effort(aimanager.whiteBall!.Position, 0.03f, 0.06f, least: 1.6f);
        float power = MathF.Truncate(Math.Max(effort, 0.5f * MaxHitPower));
        if (power <= strong) power = MathF.Truncate(shot.isBigPower ? strong : Draw(power, strong));
        KLog.Log($"AI力量指数：{power / MaxHitPower * 100}%");
        return power;
    }
}

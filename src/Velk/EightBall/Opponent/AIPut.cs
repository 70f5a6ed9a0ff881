using System.Collections;

namespace NewVelk;

/// <summary>
/// Carries the cue ball to where the chosen pot begins, in two moves, as somebody does who still thinks about it. For any other
/// shot it stays where it lies.
/// </summary>
public sealed class AIPut : AIBaseState
{
    private const float ShortestMove = 2, LongestMove = 4;

    public override void StateExecute() => Begin(PutRoutine());

    private IEnumerator PutRoutine()
    {
        AICanGoalSavingData shot = aimanager.finalgoaldata!;
        KLog.Log("是否为随机： " + shot.israndomhit);
        yield return Wait.Seconds(AIManager.ailevelconfig!.putballtime);
        if (shot is { IsPot: true, putpoint: { } P } && Game.Scenes.FindComponents<PutWhiteBall>(includeInactive: true) is [var hand, ..])
        {
            Vector3 from = aimanager.whiteBall!.Position;
            var stop = new Vector3(Draw(from.X, P.X), P.Y, Draw(from.Z, P.Z));
            float d = Draw(ShortestMove, LongestMove);
            Carry(hand, stop, d);
            yield return Wait.Seconds(d + 2);
            Carry(hand, P, d);
            yield return Wait.Seconds(d + 1);
        }
        StateEnd();
    }

    /// <summary>A place where the ball may not lie would leave it behind somewhere on the way, at each frame rate elsewhere.</summary>
    private void Carry(PutWhiteBall hand, Vector3 to, float seconds)
    {
        hand.StartPutWhiteBall();
        Hold(Tween.To(() => aimanager.whiteBall!.Position, hand.MoveWhiteToPos, CueBallPlace.NearestFree(to), seconds))
            .SetEase(Ease.InOutQuint).OnDone(hand.EndPutWhiteBall);
    }
}

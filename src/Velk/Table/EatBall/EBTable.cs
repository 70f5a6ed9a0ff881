using GameFramework;
using NewVelk.UI.MainMenu;

namespace NewVelk;

/// <summary>
/// The table of eat-ball levels. Every shot that leaves balls costs one, whatever it ate; the level is won when all are eaten.
/// </summary>
public sealed class EBTable : TableBase
{
    /// <summary>So much further back the cue rests for each size of the eater.</summary>
    private const float RestOfSize = 0.02f;

    /// <summary>Null when there is none.</summary>
    public static EBTable? Instance => Current as EBTable;

    public override bool HasPockets => false;

    protected override float Impulse => 120;

    protected override float TapRadius => 0.1f;

    protected override float CueRestPlace => base.CueRestPlace - RestOfSize * ScoreControl.I.WhiteBallSize;

    protected override IEnumerable<(string Key, MsgDispatcher.EventHandler Handler)> Listeners =>
        [.. base.Listeners, (GlobalEventType.CheckBallNum, _ => OnCheckBallNum())];

    protected override bool LookAhead(Vector3 origin, Vector3 direction) => LineControl.Instance.RayCastForLineEB(origin, direction, out _);

    protected override void TakeShots()
    {
        ScoreControl.I.SetCueNum(SceneControl.I.GetEBSceneConfig(SceneControl.I.GetSelectEBID()).StartHitNum);
        ScoreControl.I.ResetContinuousCount();
    }

    protected override void OnStruck(float power) => AudioControl.I.PlaySound(AudioDefine.EB_HitFireBall_Big);

    protected override void BeforeVerdict() => MsgDispatcher.SendMessage(GlobalEventType.WhiteBallStop);

    private void OnCheckBallNum()
    {
        if (BallsLeft() > 0) ScoreControl.I.ReduceCueNum(1);
        else
        {
            whiteBall?.Get<Eat>()?.Enjoy();
            Win<EBWinUI>();
        }
        CountBalls();
    }
}

using Engine.Effects;
using Engine.Physics;
using GameFramework;
using NewVelk.PlayFunc;

namespace NewVelk;

/// <summary>
/// A pocket. What falls into it goes to the rules of the table, together with the prop that lies on it. Its first child is
/// where props lie.
/// </summary>
public sealed class CollisionMono : Behaviour
{
    private PropType propType;

    /// <summary>The pocket's number on its table.</summary>
    public int KuDaiNum { get; set; }

    /// <summary>Its glow; it shows the player that the ball will find this pocket.</summary>
    public SceneObject? Glow { get; set; }

    /// <summary>Celebrates a pot.</summary>
    public EffectPlayer? Sparks { get; set; }

    /// <summary>Shows a ball on its way down.</summary>
    public FallingBall? Fall { get; set; }

    /// <summary>Pockets take balls only while a shot is under way.</summary>
    public static bool IsOpen => TableBase.Current is { Sleep: false, HasPockets: true };

    public PropType GetProp() => propType;

    public void SetProp(PropType value)
    {
        propType = value;
        Transform.Children[0].Object.Need<SphereCollider>().Enabled = value != PropType.None;
    }

    /// <summary>Takes the prop away.</summary>
    /// <param name="force">Whether a gold one goes as well.</param>
    public void ClearProp(bool force)
    {
        if (!force && propType >= PropType.Limit) return;
        SetProp(PropType.None);
        MsgDispatcher.SendMessage(GlobalEventType.CloseProp, this);
    }

    /// <summary>Scores a ball that is in the pocket.</summary>
    public void Take(Collider ball)
    {
        if (PlayFuncControl.I.playFuncStrategy?.playFuncLogic is not { } rules) return;
        Vector3 velocity = ball.Object.Get<Body>()?.Velocity ?? Vector3.Zero;
        rules.ScoreWay(this, ball, ConstData.BallLayer, propType, Transform, SetProp);
        if (ball.Object.Get<BallComponent>() is not { IsOnTable: false } potted) return;
        Fall?.Show(potted, velocity);
        if (potted.BallNum != 0) Sparks?.Play();
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (IsOpen) Take(other);
    }
}

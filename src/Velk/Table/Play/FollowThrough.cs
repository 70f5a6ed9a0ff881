using Engine.Rendering;

namespace NewVelk;

/// <summary>
/// Shows the cue for a moment after the blow: it meets the ball, runs on behind it and fades. For the rules it is gone already.
/// </summary>
public sealed class FollowThrough : Behaviour
{
    /// <summary>In game time.</summary>
    private const float Seconds = 0.3f;

    /// <summary>How far it runs on at full power.</summary>
    private const float Length = 0.5f;

    private SpriteRenderer picture = null!;
    private Vector3 from, way;
    private float age = Seconds;

    /// <param name="skin">The cue's picture, its tip at the ball.</param>
    /// <param name="power">From 0 to 1.</param>
    public void Show(SpriteRenderer skin, Vector3 direction, float power)
    {
        picture.Sprite = skin.Sprite;
        (Transform.Rotation, Transform.LocalScale) = (skin.Transform.Rotation, skin.Transform.Scale);
        (from, way, age) = (skin.Transform.Position, direction * (Length * power), 0);
        Move();
    }

    protected override void OnWake()
    {
        picture = Need<SpriteRenderer>();
        picture.Enabled = false;
    }

    protected override void OnFrame()
    {
        if (age >= Seconds) return;
        age += Game.Clock.Delta;
        Move();
    }

    private void Move()
    {
        float share = Math.Min(1, age / Seconds);
        Transform.Position = from + way * Ease.OutCubic.At(share);
        picture.Color = Color.White.WithAlpha(Math.Min(1, 2 - 2 * share));
        picture.Enabled = share < 1;
    }
}

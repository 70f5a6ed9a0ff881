using Engine.Physics;
using Engine.Rendering;

namespace NewVelk;

/// <summary>
/// The eater's face. It stays upright while the ball rolls below it, looks where the ball goes or is to go, and has the size
/// written in its mouth: smaller balls fit into it.
/// </summary>
public sealed class EaterFace : Behaviour
{
    private const float EatingSeconds = 0.8f, HurtSeconds = 2;

    /// <summary>How far the face slides towards its aim, in hundreds of pixels of its picture.</summary>
    private const float Reach = 0.072f;

    /// <summary>Game seconds for most of that way.</summary>
    private const float LookSeconds = 0.2f;

    private static readonly Quaternion Flat = Angles.Turn(90, 90, 0);

    private Body body = null!;
    private EaterMood lastingMood;
    private float moodSeconds;

    /// <summary>One for each <see cref="EaterMood"/>, in their order.</summary>
    public List<Sprite> Moods { get; set; } = [];

    /// <summary>From 0 to 9.</summary>
    public List<Sprite> Digits { get; set; } = [];

    /// <summary>What slides; the number hangs on it.</summary>
    public SpriteRenderer Face { get; set; } = null!;

    public SceneObject Number { get; set; } = null!;

    /// <summary>The digit of a size below 10.</summary>
    public SpriteRenderer Single { get; set; } = null!;

    public SpriteRenderer Tens { get; set; } = null!;

    public SpriteRenderer Units { get; set; } = null!;

    /// <summary>Shows a mood. Eating and pain pass; the others stay.</summary>
    public void Show(EaterMood mood)
    {
        bool passes = mood is EaterMood.Eating or EaterMood.Hurt;
        moodSeconds = mood == EaterMood.Eating ? EatingSeconds : HurtSeconds;
        if (!passes) lastingMood = mood;
        Face.Sprite = Moods[(int)mood];
        Number.Active = mood != EaterMood.Eating;
    }

    public void ShowSize(int size)
    {
        (int tens, int units) = Math.DivRem(size, 10);
        Single.Object.Active = tens == 0;
        Tens.Object.Active = Units.Object.Active = tens > 0;
        Tens.Sprite = Digits[tens];
        Single.Sprite = Units.Sprite = Digits[units];
    }

    protected override void OnWake() => body = Object.GetAbove<Body>()!;

    protected override void OnLateFrame()
    {
        Transform.Rotation = Flat;
        Vector3 way = body.Velocity is var velocity && velocity.LengthSquared() > 0.01f ? Vector3.Normalize(velocity) : Aim();
        Vector3 wanted = new Vector3(-way.Z, way.X, 0) * Reach, look = Face.Transform.LocalPosition;
        Face.Transform.LocalPosition = Vector3.Lerp(look, wanted, Math.Min(1, Game.Clock.Delta / LookSeconds));
        if (Face.Sprite == Moods[(int)lastingMood]) return;
        moodSeconds -= Game.Clock.Delta;
        if (moodSeconds <= 0) Show(lastingMood);
    }

    private static Vector3 Aim() => CueControl.I.GetCurCue() is { Active: true } cue ? cue.Transform.Forward : Vector3.Zero;
}

using Engine.Physics;

namespace NewVelk;

/// <summary>Lets the picture of a bumper swell when a ball strikes it.</summary>
public sealed class Bumper : Behaviour
{
    private const float Swollen = 1.12f, Seconds = 0.24f;

    private Vector3 size;
    private Tween? motion;

    public Transform Picture { get; set; } = null!;

    protected override void OnWake() => size = Picture.LocalScale;

    protected override void OnContact(in Contact contact)
    {
        motion?.Kill();
        Picture.LocalScale = size * Swollen;
        motion = Picture.ScaleTo(size, Seconds).SetEase(Ease.OutBack);
    }
}

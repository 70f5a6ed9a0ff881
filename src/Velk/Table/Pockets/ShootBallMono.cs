using Engine.Physics;

namespace NewVelk;

/// <summary>Notes for a ball of shoot practice whether the ball before it in the row struck it.</summary>
public sealed class ShootBallMono : Behaviour
{
    /// <summary>Its place in the row; the first one is struck by the cue ball.</summary>
    public int index { get; private set; }

    /// <summary>Whether the row has come to this ball.</summary>
    public bool beCollision { get; set; }

    public void InitIndex(int value) => index = value;

    protected override void OnContact(in Contact contact)
    {
        if (contact.Other.Object.Get<BallComponent>() is not { } other) return;
        beCollision |= index == 0 ? other.BallNum == 0 : other.Get<ShootBallMono>()?.index == index - 1;
    }
}

namespace GameFramework;

/// <summary>Lets its object sink for ever, in real time: below the end it appears at the start again.</summary>
public sealed class TiledMove : Behaviour
{
    public Vector2 startPos = new(0, 1057);

    /// <summary>Only its height counts.</summary>
    public Vector2 endPos = new(0, -977);

    /// <summary>In units a second.</summary>
    public float Speed = 100;

    protected override void OnFrame()
    {
        Vector3 place = Transform.LocalPosition - Vector3.UnitY * (Speed * Game.Clock.RealDelta);
        Transform.LocalPosition = place.Y <= endPos.Y ? new(startPos, 0) : place;
    }
}

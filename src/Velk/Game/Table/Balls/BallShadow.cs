namespace NewVelk;

/// <summary>The shadows of the balls; there are none yet.</summary>
public sealed class BallShadow : Behaviour
{
    private static readonly PerGame<BallShadow?> instance = new();

    /// <summary>Null while no table casts shadows.</summary>
    public static BallShadow? Instance => instance.Value.OrNull();

    public void Dispose() { }
}

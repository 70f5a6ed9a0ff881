namespace NewVelk;

/// <summary>A ball that swallows smaller ones; it does not yet.</summary>
public sealed class Eat : Behaviour
{
    public int Size { get; private set; }

    /// <summary>Nothing can make it smaller for now.</summary>
    public bool Invincible { get; set; }

    public void SetSize(int size) => Size = size;
}

namespace NewVelk;

/// <summary>A ball that swallows smaller ones; it does not yet.</summary>
public sealed class Eat : Behaviour
{
    public int Size { get; private set; }

    public void SetSize(int size) => Size = size;
}

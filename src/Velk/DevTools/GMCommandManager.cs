namespace NewVelk;

/// <summary>The list of developers' commands; it is empty so far.</summary>
public sealed class GMCommandManager
{
    private static readonly PerGame<GMCommandManager> instance = new(static () => new());

    public static GMCommandManager I => instance.Value;

    public void InitUI() { }
}

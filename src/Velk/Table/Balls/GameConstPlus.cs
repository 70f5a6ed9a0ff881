namespace NewVelk;

/// <summary>How the shadows of the balls lie on the table that is being played; its loader sets both.</summary>
public static class GameConstPlus
{
    private static readonly PerGame<float> height = new(), size = new(static () => 1);

    /// <summary>The cloth's height.</summary>
    public static float TableHeight
    {
        get => height.Value;
        set => height.Value = value;
    }

    /// <summary>The size of each shadow.</summary>
    public static float ShadowSize
    {
        get => size.Value;
        set => size.Value = value;
    }
}

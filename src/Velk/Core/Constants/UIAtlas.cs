namespace NewVelk;

/// <summary>Names of the atlases from which the game's screens take sprites.</summary>
public static class UIAtlas
{
    public const string CommonIcon = "CommonIcon";
    public const string CueIcon = "CueIcon";
    public const string EightBall = "EightBall";
    public const string EightBallEnter = "EightBallEnter";

    /// <summary>Pictures that differ by language.</summary>
    public const string Language = "Language";

    public const string PublickBK = "PublickBK";
    public const string PublickIcon = "PublickIcon";
    public const string Share = "Share";
}

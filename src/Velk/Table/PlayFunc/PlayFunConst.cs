namespace NewVelk.PlayFunc;

/// <summary>The kinds of rules.</summary>
public static class PlayFunConst
{
    public const int Normal = 0;
    public const int LittleForce = 1;
    public const int GuideRail = 2;
    public const int TargetPractice = 3;
    public const int BlackHole = 4;
    public const int EatBall = 5;
}

namespace NewVelk;

/// <summary>The steps of the lessons. Those from 0 to 4 belong to a course that this game does not begin.</summary>
public static class GuideStep
{
    public const int CourseShot = 0, CourseTap = 1, CourseRuler = 2, CourseTurn = 3, CourseTurned = 4;

    /// <summary>A level with a lesson is being entered.</summary>
    public const int Entering = -1;

    /// <summary>The player is to turn the cue with the ruler.</summary>
    public const int Turn = 100;

    /// <summary>He holds the ruler.</summary>
    public const int Turning = 101;

    /// <summary>He is to shoot.</summary>
    public const int Shoot = 102;

    /// <summary>He is shown a ball.</summary>
    public const int FindBall = 200;

    /// <summary>He is to tap it.</summary>
    public const int TapBall = 201;

    /// <summary>A lesson about eat-ball has begun.</summary>
    public const int EatBall = 300;

    /// <summary>It explains the cue ball.</summary>
    public const int ExplainBall = 301;

    /// <summary>It explains how the ball grows.</summary>
    public const int ExplainSize = 302;

    /// <summary>No lesson runs; setting it ends one.</summary>
    public const int Over = 3000;
}

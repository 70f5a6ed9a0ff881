using GameFramework;
using Velk.Sdk;

namespace NewVelk;

/// <summary>How the engine runs this game.</summary>
internal static class EngineSettings
{
    /// <summary>The game is played at twice the speed of the player's watch.</summary>
    public const float TimeScale = 2;

    public static void Apply()
    {
        Host.Physics.Gravity = new(0, -9.81f, 0);
        Host.Physics.SleepThreshold = 0.005f;
        Host.Physics.ContactOffset = 0.0001f;
        Host.Physics.CastsHitTriggers = true;
        Host.Clock.FixedDelta = 0.02f;
        Host.Clock.LongestStep = 0.3f;
        Host.Clock.Scale = TimeScale;
        Velk.Sdk.ReportManager.useReportType = UseReportType.ALL;
    }
}

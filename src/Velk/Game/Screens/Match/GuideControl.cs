using GameFramework;

namespace NewVelk;

/// <summary>The lessons; there are none yet.</summary>
public sealed class GuideControl : ControlBase<GuideControl>
{
    public void SetGuideStep(int step) { }

    /// <summary>Begins the lesson of a level.</summary>
    public void StartGuide(int levelId) { }

    /// <summary>Ends a lesson that the level about to begin does not have.</summary>
    public void NormalModeReset() { }

    /// <inheritdoc cref="NormalModeReset"/>
    public void EatBallReset() { }
}

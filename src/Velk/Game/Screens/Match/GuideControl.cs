using GameFramework;

namespace NewVelk;

/// <summary>The lessons; there are none yet.</summary>
public sealed class GuideControl : ControlBase<GuideControl>
{
    private const int Over = 3000;

    /// <summary>The step of the lesson that is on; a number from 500 on means none.</summary>
    public int GetGuideStep() => Over;

    public void SetGuideStep(int step) { }

    public bool IsGuiding() => false;

    /// <summary>Whether a tap on the table may turn the cue.</summary>
    public bool CanClickRotate() => true;

    /// <summary>Whether a finger that goes round the cue ball may turn the cue.</summary>
    public bool CanDragRotate() => true;

    /// <summary>The player has taken the cue ball up.</summary>
    public void FinishPutBallGuide() { }

    /// <summary>Begins the lesson of a level.</summary>
    public void StartGuide(int levelId) { }

    /// <summary>Ends a lesson that the level about to begin does not have.</summary>
    public void NormalModeReset() { }

    /// <inheritdoc cref="NormalModeReset"/>
    public void EatBallReset() { }
}

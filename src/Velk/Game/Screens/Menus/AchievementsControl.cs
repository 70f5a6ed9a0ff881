using GameFramework;

namespace NewVelk;

/// <summary>Counts what the player achieves; nobody is told yet.</summary>
public sealed class AchievementsControl : ControlBase<AchievementsControl>
{
    /// <summary>A level was cleared without a miss.</summary>
    public void AllCombo() { }

    public void PassLevel() { }

    public void UnlockCue() { }
}

using GameFramework;
using Velk.Sdk;

namespace NewVelk;

/// <summary>
/// Tells the device's game service what the player achieves. The service counts, unlocks and shows the achievements; nothing is
/// kept here.
/// </summary>
public sealed class AchievementsControl : ControlBase<AchievementsControl>
{
    private const int Unlock = 0, Step = 1;

    /// <summary>A normal level is passed for the first time.</summary>
    public void PassLevel() => TakeStep(ConstData.Muggle, ConstData.Prentice, ConstData.RisingStar, ConstData.ModestSuccess, ConstData.TableMaster);

    /// <summary>A level is cleared without a miss.</summary>
    public void AllCombo()
    {
        UnlockAchievements(Unlock, ConstData.BallHunter, 0);
        TakeStep(ConstData.BallKiller, ConstData.MasterKiller, ConstData.TableTalent, ConstData.TableDominator);
    }

    public void UnlockCue() => TakeStep(ConstData.AmateurCollector, ConstData.ExpertCollector, ConstData.JuniorCollector);

    /// <summary>The player goes on after he had lost.</summary>
    public void Revive()
    {
        UnlockAchievements(Unlock, ConstData.Revenger, 0);
        TakeStep(ConstData.Tenacious, ConstData.Dauntless);
    }

    /// <param name="atype">0 unlocks the achievement, 1 brings it nearer by some steps.</param>
    public void UnlockAchievements(int atype, string achievementId, int increment) =>
        AppUserManager.Instance.GameServiceUnlockAchievements(atype, achievementId, increment);

    /// <summary>Opens the service's own page.</summary>
    public void ShowAchievements() => AppUserManager.Instance.GameServiceShowAchievements();

    /// <summary>Whether there is such a page.</summary>
    public bool IsShowAchievements() => AppUserManager.Instance.GameServiceIsShowAchievements();

    private void TakeStep(params ReadOnlySpan<string> achievements)
    {
        foreach (string achievement in achievements) UnlockAchievements(Step, achievement, 1);
    }
}

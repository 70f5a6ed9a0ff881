using System.Collections;
using GameFramework;
using static Velk.Sdk.SdkDefine.EvaluateDefine;

namespace Velk.Sdk;

/// <summary>
/// A game's own way to ask for a rating, with something in return: the game shows the screen and gives the reward, this decides
/// what follows from the player's stars.
/// </summary>
public abstract class IDriveEvaluateProcedure
{
    /// <summary>Real seconds: by then the player is back from the store's page.</summary>
    private const float SecondsToReward = 5;

    private int starsForStore = 4;
    private bool hasChosen;

    /// <summary>Asks the player.</summary>
    /// <param name="kind">One of <see cref="SdkDefine.EvaluateDefine"/>.</param>
    public void Start(string kind)
    {
        starsForStore = kind switch { EvaluateType3p4 => 4, EvaluateType3p5 => 5, _ => starsForStore };
        OpenDirveEvaluateUI();
    }

    /// <summary>The player's answer; only the first one counts.</summary>
    public void OnUserChoice(int stars)
    {
        if (hasChosen) return;
        hasChosen = true;
        ReportManager.Instance.ReportEvent("jilihaoping", $"{stars}X");
        if (stars >= starsForStore)
        {
            AppUserManager.Instance.ShowEvaluate();
            UpdateManager.Instance.StartRoutine(RewardLater());
        }
        CloseDirveEvaluateUI();
        GlobalData.IsShowEvaluate = 1;
        UserDataPrefs.OnSave();
    }

    /// <summary>Shows the screen on which the player chooses his stars.</summary>
    protected abstract void OpenDirveEvaluateUI();

    /// <summary>Gives what a good rating earns.</summary>
    protected abstract void SendReward();

    protected abstract void CloseDirveEvaluateUI();

    private IEnumerator RewardLater()
    {
        yield return Wait.RealSeconds(SecondsToReward);
        SendReward();
    }
}

using GameFramework;
using NewVelk.UI.MainMenu;
using Velk.Sdk;

namespace NewVelk;

/// <summary>Asks for stars on a screen of the game's own, and thanks for many of them with a cue.</summary>
public sealed class EncourageEvaluateControl : IDriveEvaluateProcedure
{
    private const int RewardCue = 1012;

    protected override void OpenDirveEvaluateUI() => GameModule.UI.Show<FiveStarsEvaluateUI>();

    protected override void SendReward()
    {
        GameModule.UI.Show<FiveStarsEvaluateUI>(true);
        CueControl.I.SendRewardCue(RewardCue);
    }

    protected override void CloseDirveEvaluateUI()
    {
        CLog.Log("框架关闭");
        GameModule.UI.Close<FiveStarsEvaluateUI>();
    }
}

using NewVelk;
using NewVelk.UI.MainMenu;
using Velk.Tests.Game.Menus;

namespace Velk.Tests.Game.Rewards;

/// <summary>The whole game, entered by a player who has come some way.</summary>
public abstract class RewardTest(bool hasLetters = false) : MenuTest(hasLetters)
{
    /// <summary>The player has just passed a level for the first time, and stands before its boxes.</summary>
    protected void PassBoxLevel(int id)
    {
        int number = id - ConstData.NormalLevelStartNum;
        PlayerControl.I.UnlockLevel(number);
        GameModule.Data.UnlockLevel(number + 1);
        GameModule.Data.OnSave();
        PlayerControl.I.LastLevel = id;
        GameModule.UI.Show<BoxUI>(false);
        WaitFor("BoxBtn");
        Hand.Wait(1.3f);
    }
}

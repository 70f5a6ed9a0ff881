namespace NewVelk;

/// <summary>The button at the right edge of the screen.</summary>
[DebugClass(isRight: true)]
public sealed class RightDebugMenu : DebugMenu
{
    [DebugMethod("胜利")]
    public void Debug1()
    {
        if (ConstData.GameMode == GameMode.EightBall) TableCheats.EndMatch(isWon: true);
        else TableCheats.WinLevel();
    }
}

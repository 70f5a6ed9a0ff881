using GameFramework;
using NewVelk.UI.MainMenu;

namespace NewVelk;

/// <summary>How fast the game runs; 2 is usual.</summary>
[DebugClass(isRight: false)]
public sealed class LeftDebugMenu : DebugMenu
{
    [DebugMethod("speed=2")]
    public void Debug1() => SetSpeed(2);

    [DebugMethod("speed=1")]
    public void Debug2() => SetSpeed(1);

    [DebugMethod("speed=0.5")]
    public void Debug3() => SetSpeed(0.5f);

    [DebugMethod("speed=0")]
    public void Debug4() => SetSpeed(0);

    /// <summary>Behind the pause the game would run on unseen.</summary>
    private static void SetSpeed(float scale)
    {
        if (!GameFrameEntry.IsPauseGame && GameModule.UI.GetUI<PauseUI>() == null) Host.Clock.Scale = scale;
    }
}

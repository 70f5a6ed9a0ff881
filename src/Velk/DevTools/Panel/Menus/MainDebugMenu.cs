using GameFramework;
using Velk.Sdk;

namespace NewVelk;

/// <summary>Shortcuts through the game.</summary>
[DebugClass("Main")]
public sealed class MainDebugMenu : DebugMenu
{
    /// <summary>From here a ball rolls into a pocket of the match's table.</summary>
    private static readonly Vector3 BeforePocket = new(-0.1f, -0.825f, -2.1f), TowardsPocket = new(0, 0, -1);

    [DebugField("AI对战")]
    public bool AICombat
    {
        get => ConstData.AICombat;
        set => ConstData.AICombat = value;
    }

    /// <summary>Pots the ball with the typed number. Pockets take balls only while a shot runs.</summary>
    [DebugMethod("指定球进袋测试")]
    public void Test8Ball()
    {
        if (!EightBallControl.I.InGame || TableBase.Current is not { Sleep: false })
        {
            SDKToolManager.Instance.ShowToast("请在8球模式击球后、球停下前使用");
            return;
        }
        foreach (BallComponent ball in SceneControl.I.GetBallList())
            if (ball.Exists() && ball.BallNum == int_TextValue)
                (ball.Transform.Position, ball.BallRd.Velocity) = (BeforePocket, TowardsPocket);
    }

    /// <summary>Wins the level at whose table the player stands, and makes the typed one his next.</summary>
    [DebugMethod("通过输入关卡")]
    public void Debug1()
    {
        if (int_TextValue < 1) return;
        if (TableCheats.IsNormalLevel) PlayerControl.I.UnlockLevel(int_TextValue);
        else if (TableCheats.IsEatBallLevel) PlayerControl.I.UnlockEBLevel(int_TextValue);
        TableCheats.WinLevel();
    }

    [DebugMethod("8球模式失败")]
    public void Debug2() => TableCheats.EndMatch(isWon: false);

    [DebugMethod("解锁所有球杆")]
    public void UnlockAllCue() => CueControl.I.UnlockAllCue();
}

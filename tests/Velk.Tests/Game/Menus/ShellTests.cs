using Engine.Templates;
using Engine.UI;
using GameFramework;
using NewVelk.UI.MainMenu;

namespace Velk.Tests.Game.Menus;

/// <summary>Screens and rows that no part of the game opens: each finds what its template has.</summary>
public sealed class ShellTests : GameTest
{
    [Theory]
    [InlineData(typeof(NetWorkUI), "btnClose:Button btnSure:Button")]
    [InlineData(typeof(MainUI), "ManagerRoot: Name:Label Lv:Label LoveRoot:HorizontalLayout btnGoLevel:Button btnDailyTask:Button btnCheckIn:Button CheckRedPoint: TaskRedPoint:")]
    [InlineData(typeof(ManagerItem), "Icon:Image UnlockInfo:Label Select: Rp:")]
    [InlineData(typeof(ManagerAttrItem), "MaxTips: AttrName:Label ProgressImg:Image CurAttr:Label NextAttr:Label")]
    [InlineData(typeof(ManagerSkinItem), "UnlockBG:Image Num:Label IntimacyBG: State:Label Icon:Image LockBG: btnClick:Image UnlockState:Label BG:Image")]
    [InlineData(typeof(AchievementItem), "Des:Label Progress:Label btnReceive:Button")]
    public void It_finds_its_widgets(Type type, string outlets)
    {
        var root = new SceneObject("Shell", layout: true, active: false);
        IOutletTable table = root.Add<UIOutlet>();
        foreach (string outlet in outlets.Split(' '))
        {
            string[] parts = outlet.Split(':');
            var widget = new SceneObject(parts[0], root.Transform, layout: true);
            if (parts[1] != "") widget.Add((Component)Activator.CreateInstance(typeof(Button).Assembly.GetType("Engine.UI." + parts[1])!)!);
            table.Add(parts[0], widget);
        }
        var shell = (UIObject)Activator.CreateInstance(type)!;
        shell.Bind(root);
        Assert.All(outlets.Split(' '), outlet => Assert.NotNull(type.GetProperty(outlet.Split(':')[0])!.GetValue(shell)));
    }
}

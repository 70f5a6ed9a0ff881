using GameFramework;
using NewVelk;
using NewVelk.UI.MainMenu;
using Velk.Sdk;

namespace Velk.Tests.Game.Monkeys;

// What it sees when it holds still for once.
internal sealed partial class Monkey
{
    private static readonly string[] OfMenus =
    [
        nameof(MapUI), nameof(EBMapUI), nameof(EightBallEnterUI), nameof(BottomPageCuttingUI), nameof(EnterLevelUI), nameof(CueUI),
        nameof(SharePanelUI), nameof(PersonalInfoUI), nameof(SettingUI), nameof(LoadingUI),
    ];

    private static readonly string[] OfTables =
    [
        nameof(PlayUI), nameof(EightBallPlayUI), nameof(ComboUI), nameof(PropUI), nameof(SideUI), nameof(PauseUI), nameof(GuideUI),
        nameof(CueChangeUI), nameof(CueSelectUI), nameof(WinUI), nameof(EBWinUI), nameof(FaileUI), nameof(EightBallSettleUI),
    ];

    /// <summary>Nothing of the menus lies over a table, and nothing of a table over the menus.</summary>
    private void LookRound()
    {
        Do("looks round", Hand.Release);
        Hand.Wait(3);
        if (!MineGameMain.EnterGame || game.IsForTesters) return;
        string[] strangers = [.. GameModule.UI.UIList.Keys.Intersect(SceneControl.I.IsAtTable ? OfMenus : OfTables)];
        if (strangers.Length > 0) Complain($"{string.Join(", ", strangers)} was left behind", $"{Present}\n{Trail}");
        if (!IsHome) return;
        if (TableBase.Current != null) Complain("A table was left behind", Trail);
        if (Host.Clock.Scale != EngineSettings.TimeScale) Complain($"At home time runs {Host.Clock.Scale} times as fast", Trail);
        foreach (SceneObject ghost in Ghosts()) Complain($"{ghost.Name} was left behind and belongs to nobody", Trail);
    }

    /// <summary>What stands among the screens and is none.</summary>
    private static IEnumerable<SceneObject> Ghosts() =>
        from layer in GameModule.UI.UIRoot.Children
        where layer.Object.Name.StartsWith("UI")
        from child in layer.Children
        let thing = child.Object
        where thing.Active && thing.Get<DeviceDialog>() == null && GameModule.UI.UIList.Values.All(screen => screen.gameObject != thing)
        select thing;
}

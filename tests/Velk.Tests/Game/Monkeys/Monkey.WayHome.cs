using System.Numerics;
using NewVelk;
using NewVelk.UI.MainMenu;
using Velk.Sdk;

namespace Velk.Tests.Game.Monkeys;

// Now and then it plays like somebody who can read, knows the buttons, and has patience.
internal sealed partial class Monkey
{
    private const int Patience = 200;

    /// <summary>Names of what closes, leaves or goes on.</summary>
    private static readonly string[] WaysOut = ["close", "return", "back", "leave", "home", "exit", "no", "ok", "quit", "startbtn", "next"];

    /// <summary>The map with nothing over it.</summary>
    private bool IsHome => PlayedGame.Screen<MapUI>() != null && game.Host.Scenes.FindComponent<DeviceDialog>() == null &&
        GameModule.UI.UIList.Keys.All(static name => name is nameof(MapUI) or nameof(BottomPageCuttingUI) or nameof(MaskUI) or nameof(ComPopTextUI));

    /// <returns>Whether there is a way.</returns>
    private bool GoHome()
    {
        Do("wants to go home", Hand.Release);
        if (game.IsForTesters) StartAgain();
        game.Host.SetFocus(true);
        for (int tries = 0; tries < Patience; tries++)
        {
            Hand.Wait(1);
            if (IsHome) return true;
            if (game.Host.WantsToQuit) StartAgain();
            if (tries % 2 == 0 && FollowLesson()) continue;
            SceneObject[] widgets = Widgets(), waysOut = [.. widgets.Where(LeadsOut)];
            switch (random.Next(8))
            {
                case < 5 when waysOut.Length > 0: ClickWidget(waysOut); break;
                case 5: Strike(); break;
                case 6: Drag(Somewhere(), Somewhere()); break;
                default: ClickWidget(widgets); break;
            }
        }
        return false;
    }

    private static bool LeadsOut(SceneObject widget) => WaysOut.Any(way => widget.Name.Contains(way, StringComparison.OrdinalIgnoreCase));

    /// <summary>Touches what a lesson lights, or pulls it to one side and down.</summary>
    private bool FollowLesson()
    {
        if (game.Host.Scenes.FindComponent<GuideRaycastMask>() is not { IsActive: true, Rect: { } lit }) return false;
        Vector2 place = Hand.PlaceOf(lit.Object);
        if (GuideControl.I.GetGuideStep() == GuideStep.TapBall) Do("taps the light", place, Hand.Click);
        else Drag(place, place + new Vector2(300, -400));
        Hand.Wait(5);
        return true;
    }
}

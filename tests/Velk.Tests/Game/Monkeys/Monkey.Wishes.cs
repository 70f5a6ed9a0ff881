using System.Numerics;
using NewVelk;
using NewVelk.UI.MainMenu;
using Velk.Sdk;
using LevelItem = NewVelk.LevelItem;

namespace Velk.Tests.Game.Monkeys;

// Now and then it wants something, and plays like somebody who can read, knows the buttons, and has patience.
internal sealed partial class Monkey
{
    private const int Patience = 200;

    /// <summary>The map with nothing over it.</summary>
    private bool IsHome => PlayedGame.Screen<MapUI>() != null && game.Host.Scenes.FindComponent<DeviceDialog>() == null &&
        GameModule.UI.UIList.Keys.All(static name => name is nameof(MapUI) or nameof(BottomPageCuttingUI) or nameof(MaskUI) or nameof(ComPopTextUI));

    /// <summary>Does everything to get what it wants, and complains if it does not.</summary>
    private void Want(string wish, Func<bool> isThere, Predicate<SceneObject> leadsThere)
    {
        string before = $"{Present}\n{Trail}";
        Do("wants", wish, _ => Hand.Release());
        if (game.IsForTesters) StartAgain();
        for (int tries = 0; !isThere(); tries++)
        {
            if (tries == Patience)
            {
                Complain($"It wanted {wish}, and is at {Present}", $"{before}\nthen\n{Trail}");
                return;
            }
            if (game.Host.WantsToQuit) StartAgain();
            if (tries % 2 > 0 || !FollowLesson()) TryWay(leadsThere);
            Hand.Wait(0.5f);
        }
    }

    private void TryWay(Predicate<SceneObject> leadsThere)
    {
        SceneObject[] widgets = Widgets(), ways = [.. widgets.Where(widget => leadsThere(widget))];
        if (random.Next(4) == 0) ClickWidget(widgets); // it may not know the way
        else if (ways.Length > 0) ClickWidget(ways);
        else if (random.Next(2) == 0) Strike();
        else Drag(Somewhere(), Somewhere()); // it may be out of sight
    }

    /// <summary>Taps what a lesson lights, or pulls it to the left and down.</summary>
    private bool FollowLesson()
    {
        if (game.Host.Scenes.FindComponent<GuideRaycastMask>() is not { IsActive: true, Rect: { } lit }) return false;
        Vector2 place = Hand.PlaceOf(lit.Object);
        if (GuideControl.I.GetGuideStep() == GuideStep.TapBall) Do("taps the light", place, Hand.Click);
        else Do("pulls at the light", new Vector2(-400, -400), way => Hand.Drag(place, way, frames: 60));
        return true;
    }

    private static bool LeadsHome(SceneObject widget) =>
        IsNamed(widget, "pause", "close", "return", "back", "leave", "home", "exit", "no", "ok", "quit", "startbtn", "next");

    private static bool LeadsToTable(SceneObject widget) =>
        IsNamed(widget, "close", "ok", "startbtn", "enter", "homebtn") || widget.Get<LevelItem>() is { } level && level.Level <= PlayerControl.I.GetCurLevelID();

    private static bool IsNamed(SceneObject widget, params ReadOnlySpan<string> words)
    {
        foreach (string word in words)
            if (widget.Name.Contains(word, StringComparison.OrdinalIgnoreCase)) return true;
        return false;
    }
}

using Engine.UI;
using NewVelk;
using Velk.Tests.Game;

namespace Velk.Tests.DevTools;

/// <summary>The whole game in the hands of a tester.</summary>
public abstract class DebuggerTest : PlayedGame
{
    protected static DebuggerSystem Debugger => DebuggerSystem.I!;

    /// <summary>Starts the game anew on a device of which that is told.</summary>
    protected void StartOn(string device)
    {
        File.WriteAllText(Path.Combine(Host.DataFolder, "device.json"), device);
        Start();
        Hand.Wait(1);
    }

    /// <summary>Starts it as testers do, and opens the pages.</summary>
    protected void OpenPages()
    {
        StartOn("""{"isForTesters":true}""");
        ClickIcon();
    }

    protected void ClickIcon()
    {
        Hand.Click(Debugger.Gui.Object.GetAllBelow<Button>().Single().Object);
        Hand.Wait();
    }

    /// <summary>Goes from tab to tab.</summary>
    protected void GoTo(string path)
    {
        foreach (string tab in path.Split('/')) Hand.Click($"<b>{tab}</b>");
        Hand.Wait();
    }

    /// <summary>A page as any part of the game may add one.</summary>
    protected sealed class Page(Action draw) : ScrollableDebuggerWindowBase
    {
        public static Gui Widgets => Gui;

        protected override void DrawScrollableContent() => draw();
    }
}

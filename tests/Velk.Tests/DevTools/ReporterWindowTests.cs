using Engine.UI;

namespace Velk.Tests.DevTools;

public sealed class ReporterWindowTests : DebuggerTest
{
    private const string Secret = "hunter2";

    private string SavedLog => File.ReadAllText(Path.Combine(Host.DataFolder, "logs.txt"));

    [Fact]
    public void What_leaves_the_log_holds_no_secret()
    {
        OpenPages();
        Engine.Log.Error($$"""login {"name":"Ada","password":"{{Secret}}"}""");
        Engine.Log.Info($"Client token={Secret}&a=1");
        Engine.Log.Info($"saved PlayerModel  str[{Secret}]");
        Hand.Wait(2); // the game has told all about its start
        Hand.Click("复制");
        Assert.Equal("No log selected", Host.Device.Clipboard.Text);
        Hand.Press(Hand.PlaceOf(Hand.Find("""<color=#FF8A80>login {"name":"Ada","password":"hunter2"}</color>""")));
        for (int i = 0; i < 10; i++) Engine.Log.Info("meanwhile"); // no line moves away from under the hand
        Hand.Release();
        Hand.Click("复制");
        Assert.StartsWith("""login {"name":"Ada","password":"***"}""", Host.Device.Clipboard.Text);
        Assert.Contains(nameof(ReporterWindowTests), Host.Device.Clipboard.Text);
        Hand.Click("保存");
        Assert.Contains("\nClient token=***&a=1\n", SavedLog);
        Assert.DoesNotContain(Secret, SavedLog);

        File.Delete(Path.Combine(Host.DataFolder, "logs.txt"));
        Directory.CreateDirectory(Path.Combine(Host.DataFolder, "logs.txt"));
        Hand.Click("保存");
        Assert.StartsWith("The log could not be saved", Complaints[^1]);
    }

    [Fact]
    public void Errors_of_long_ago_turn_the_frame_rate_red()
    {
        StartOn("{}");
        Engine.Log.Error("early");
        for (int i = 0; i < 2000; i++) Engine.Log.Info("flood");
        Debugger.ActiveWindow = true;
        Hand.Wait(0.1f);
        Assert.StartsWith("<color=#ff0000ff><b>FPS", Debugger.Gui.Object.GetBelow<Button>()!.Object.GetBelow<Label>()!.Text);
        ClickIcon();
        Hand.Click("清空");
        GoTo("关闭");
        Assert.StartsWith("<color=#ffffffff><b>FPS", Debugger.Gui.Object.GetBelow<Button>()!.Object.GetBelow<Label>()!.Text);
    }
}

using System.Globalization;
using System.Numerics;
using Engine.Desktop;
using Engine.Desktop.Text;
using Engine.Testing;
using Engine.UI;
using GameFramework;
using NewVelk;
using NewVelk.UI.MainMenu;

namespace Velk.Tests.Game.Menus;

/// <summary>The whole game as the program starts it, in the hands of a player.</summary>
public abstract class MenuTest : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("velk-").FullName;
    private readonly List<LogLine> log = [];
    private readonly Typesetter? typesetter;

    /// <param name="hasLetters">Whether texts are really set, for pictures; else they are only measured.</param>
    protected MenuTest(bool hasLetters = false)
    {
        if (hasLetters) typesetter = new();
        Start();
    }

    protected GameHost Game { get; private set; } = null!;

    protected Hand Hand { get; private set; } = null!;

    protected IEnumerable<string> Complaints => log.Where(static line => line.Kind is LogKind.Error or LogKind.Exception or LogKind.Assert).Select(static line => line.Text);

    public void Dispose()
    {
        Game.Dispose();
        typesetter?.Dispose();
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Starts the game, again with what was saved before.</summary>
    protected void Start(string culture = "en", float height = 1920)
    {
        Game?.Dispose();
        GameSettings settings = FirstScene.Settings with
        {
            DataFolder = folder, ScreenSize = new(1080, height), Device = new() { Culture = CultureInfo.GetCultureInfo(culture) },
        };
        Game = new(typesetter == null ? settings : settings with { Typesetter = typesetter });
        Game.Logged += log.Add;
        Hand = new(Game);
        FirstScene.Open();
    }

    /// <summary>Ends the game as a crash does, which leaves it no time to save, and starts it again.</summary>
    protected void Crash()
    {
        string[] files = Directory.GetFiles(folder, "*", SearchOption.AllDirectories);
        byte[][] written = [.. files.Select(File.ReadAllBytes)];
        Game.Dispose();
        foreach (string file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories)) File.Delete(file);
        for (int i = 0; i < files.Length; i++) File.WriteAllBytes(files[i], written[i]);
        Start();
    }

    /// <summary>How high the camera stands over the level map.</summary>
    protected static float Height => MapCameraControl.Instance!.Transform.Position.Y;

    /// <summary>Waits for the first screen and leaves it.</summary>
    protected void EnterMap()
    {
        WaitFor("StartBtn");
        Hand.Click("StartBtn");
        WaitFor(() => Screen<LoadingUI>() == null, "the map");
        Hand.Wait(1.5f);
    }

    /// <summary>What the player reads there.</summary>
    protected string Text(string widget) => Hand.Find(widget).Need<Label>().Text;

    protected T? Screen<T>() where T : BaseUI => GameModule.UI.GetUI<T>();

    /// <summary>Plays until something is so, for a few seconds at most.</summary>
    protected void WaitFor(Func<bool> condition, string what)
    {
        for (int i = 0; i < 300 && !condition(); i++) Game.Step();
        Assert.True(condition(), $"{what} did not come. {string.Join('\n', Complaints)}");
    }

    protected void WaitFor(string widget) => WaitFor(() => Hand.TryFind(widget) != null, widget);

    /// <summary>Draws what the player sees now, and saves it where the environment variable PICTURES says.</summary>
    protected void TakePicture(string name)
    {
        if (Environment.GetEnvironmentVariable("PICTURES") is not { Length: > 0 } pictures) return;
        Snapshot.Take(Game, (int)Game.Screen.Width, (int)Game.Screen.Height).Save(Path.Combine(pictures, name + ".png"));
    }
}

using System.Globalization;
using Engine.Desktop;
using Engine.Desktop.Text;
using Engine.Testing;
using Engine.UI;
using GameFramework;
using NewVelk;
using Velk.Tests.Game.Table;

namespace Velk.Tests.Game.Match;

/// <summary>The whole game at the table of a level, in the hands of a player.</summary>
public abstract class MatchTest : IDisposable
{
    private readonly Typesetter? typesetter;
    private TableGame? game;

    /// <param name="hasLetters">Whether texts are really set, for pictures; else they are only measured.</param>
    protected MatchTest(bool hasLetters = false)
    {
        if (hasLetters) typesetter = new();
    }

    protected GameHost Host => game!.Host;

    protected Hand Hand => game!.Hand;

    protected IReadOnlyList<string> Complaints => game!.Complaints;

    /// <summary>The messages that were asked for with <see cref="Listen"/>, with their first value.</summary>
    protected List<string> Told { get; } = [];

    public virtual void Dispose()
    {
        game?.Dispose();
        typesetter?.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void Enter(int level, string culture = "en", float height = 1920)
    {
        GameSettings settings = FirstScene.Settings with
        {
            ScreenSize = new(1080, height), Device = new() { Culture = CultureInfo.GetCultureInfo(culture) },
        };
        if (typesetter != null) settings = settings with { Typesetter = typesetter };
        game?.Dispose();
        game = new(level, settings);
    }

    /// <summary>Goes on to another level, with all that has been played so far.</summary>
    protected void GoTo(int level) => game!.Enter(level);

    protected static T? Screen<T>() where T : BaseUI => GameModule.UI.GetUI<T>();

    protected void Open<T>(params object[] args) where T : BaseUI, new()
    {
        GameModule.UI.Show<T>(args);
        WaitFor(() => Screen<T>()!.gameObject.Exists());
    }

    /// <summary>Plays until something is so, for a few seconds at most.</summary>
    protected void WaitFor(Func<bool> condition, float seconds = 5) => game!.Until(condition, seconds);

    protected void Listen(params string[] keys)
    {
        foreach (string key in keys)
            MsgDispatcher.AddEventListener(key, args => Told.Add(args is [var first, ..] ? $"{key} {first}" : key));
    }

    protected string TextOf(string widget) => Hand.Find(widget).Need<Label>().Text;

    protected string SpriteOf(string widget) => Hand.Find(widget).Need<Image>().Sprite!.Name;

    protected bool IsShown(string widget) => Hand.TryFind(widget) != null;

    /// <summary>Draws what the player sees now, and saves it where the environment variable PICTURES says.</summary>
    protected void TakePicture(string name)
    {
        if (Environment.GetEnvironmentVariable("PICTURES") is not { Length: > 0 } pictures) return;
        Snapshot.Take(Host, (int)Host.Screen.Width, (int)Host.Screen.Height).Save(Path.Combine(pictures, name + ".png"));
    }
}

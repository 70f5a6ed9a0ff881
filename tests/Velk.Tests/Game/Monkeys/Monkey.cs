using System.Numerics;
using Engine.Testing;
using GameFramework;
using NewVelk;

namespace Velk.Tests.Game.Monkeys;

/// <summary>
/// Plays the whole game without understanding it: clicks, drags and types at random on whatever is there, looks away, and
/// starts again. It notes what goes wrong. The same seed plays the same game.
/// </summary>
internal sealed partial class Monkey : IDisposable
{
    private const int LongestTrail = 40;

    private readonly Random random;
    private readonly Computer game;
    private readonly Queue<string> trail = new();

    public Monkey(int seed)
    {
        random = new(seed);
        game = new(random);
        if (random.Next(3) == 0) return; // a new player, with all lessons
        PlayerControl.I.UnlockLevel(random.Next(1, 80));
        PlayerControl.I.UnlockEBLevel(random.Next(1, 50));
        StartAgain();
    }

    /// <summary>What went wrong, each with what was done before.</summary>
    public Dictionary<string, string> Complaints { get; } = [];

    public TimeSpan Played => game.Played;

    /// <summary>The screens that it has met.</summary>
    public HashSet<string> Screens { get; } = [];

    private Hand Hand => game.Hand;

    private string Present => !MineGameMain.EnterGame ? "nothing yet" :
        $"{string.Join(' ', GameModule.UI.UIList.Keys)}, level {SceneControl.I.GetSelectID()}, lesson {GuideControl.I.GetGuideStep()}, time x {Host.Clock.Scale}";

    private string Trail => string.Join('\n', trail);

    public void Dispose() => game.Dispose();

    /// <summary>Does so many things, and then wants to go home, and to play.</summary>
    public void Play(int deeds)
    {
        float pause = 0.5f * random.Next(3);
        for (; deeds > 0; deeds--)
        {
            Act();
            Hand.Wait(random.NextSingle() * pause);
        }
        Want("to go home", () => IsHome, LeadsHome);
        LookRound();
        Want("to play", static () => TableBase.Current is { Sleep: false }, LeadsToTable);
    }

    /// <summary>Does whatever comes to its mind.</summary>
    private void Act()
    {
        switch (random.Next(200))
        {
            case < 90: ClickWidget(Widgets()); break;
            case < 105: Do("clicks", Somewhere(), Hand.Click); break;
            case < 125: Drag(Somewhere(), Somewhere()); break;
            case < 155: Strike(); Wait(8); break;
            case < 163: Do("strikes", RandomKey(), key => Hand.Strike(key)); break;
            case < 165: Do("types", "İ球 ", Hand.Type); break;
            case < 167: RunErrand(); break;
            case < 169: Do("turns the wheel by", random.Next(-5, 6), turns => Hand.Turn(turns)); break;
            case < 172: Do("looks away", game.LookAway); break;
            case < 174: Do("puts the window away", game.PutAway); break;
            case 174: Do("reshapes the window", game.Reshape); break;
            case 175: Do("lets the computer rest", game.Rest); break;
            case 176: Do("turns the clock", game.TurnClock); break;
            case 177: Do("troubles the server", game.TroubleServer); break;
            case 178: StartAgain((NewStart)random.Next(3)); break;
            case 179: LookRound(); break;
            default: Wait(5); break;
        }
        if (game.Host.WantsToQuit) StartAgain();
        Screens.UnionWith(GameModule.UI.UIList.Keys);
    }

    /// <summary>Sometimes it cannot wait until the game is there.</summary>
    private void StartAgain(NewStart how = NewStart.Calm)
    {
        string before = Present;
        Do("starts again:", how, game.StartAgain);
        if (random.Next(4) > 0 && game.AwaitPlayer() is { Length: > 0 } lost) Complain($"A new start has lost {lost}", $"{before}\n{Trail}");
    }

    private void Do(string deed, Action action) => Do(deed, "", _ => action());

    private void Do<T>(string deed, T what, Action<T> action)
    {
        trail.Enqueue($"{game.Played.TotalSeconds:F1} {deed} {what}");
        if (trail.Count > LongestTrail) trail.Dequeue();
        action(what);
        foreach (string error in game.Errors) Complain(error, Trail);
    }

    private void Complain(string about, string background) => Complaints.TryAdd(about, background);
}

using System.Collections;
using Engine.Animation;
using Engine.UI;
using GameFramework;

namespace Velk.Sdk;

/// <summary>Something that the device shows. Its clips run on the player's watch, for the game may stand still.</summary>
public sealed class DeviceDialog : Behaviour
{
    private const string Opens = "WindowOpen";
    private const string Closes = "WindowClose";

    private List<ClipPlayer> players = [];
    private OutletObjects outlets = null!;
    private bool isClosing;

    /// <summary>Called when it is gone, however it went.</summary>
    public Action? Gone { get; set; }

    /// <summary>Takes the player's wish to be rid of it; null where he has to wait.</summary>
    public Action? Dismissed { get; set; }

    public T Get<T>(string outlet) where T : class => outlets.GetComponen<T>(outlet)
        ?? throw new InvalidOperationException($"{Name} has no {typeof(T).Name} {outlet}.");

    /// <summary>Lets a button close it, once, and do something then.</summary>
    public void CloseBy(string button, Action action) => Get<Button>(button).Clicked.Add(() => Close(action));

    /// <summary>Lets a clip play, and does something at its end.</summary>
    public void After(string clip, Action action)
    {
        foreach (ClipPlayer player in players.Where(player => player.Has(clip)))
        {
            player.Ended += ended =>
            {
                if (ended.Name == clip) action();
            };
            player.Play(clip);
        }
    }

    /// <param name="then">What is done when it is gone.</param>
    public void Close(Action? then = null)
    {
        if (isClosing) return;
        isClosing = true;
        StartRoutine(Leave(then));
    }

    protected override void OnWake()
    {
        outlets = new(Object);
        players = Object.GetAllBelow<ClipPlayer>();
        foreach (ClipPlayer player in players) player.AdvancesItself = false;
    }

    protected override void OnStart() => Play(Opens);

    protected override void OnFrame()
    {
        foreach (ClipPlayer player in players) player.Advance(Game.Clock.RealDelta * Motion.GameSecondsPerSecond);
    }

    protected override void OnDestroy() => Gone?.Invoke();

    private void Play(string clip)
    {
        foreach (ClipPlayer player in players)
            if (player.Has(clip)) player.Play(clip);
    }

    private IEnumerator Leave(Action? then)
    {
        Play(Closes);
        yield return Wait.Until(() => players.All(static player => !player.IsPlaying));
        Object.Destroy();
        then?.Invoke();
    }
}

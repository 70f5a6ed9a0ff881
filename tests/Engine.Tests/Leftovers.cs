using System.Runtime.CompilerServices;
using Engine.Audio;
using Engine.Physics;
using Engine.Templates;
using Engine.UI;
using Engine.Web;

namespace Engine.Tests;

/// <summary>What must be gone after its end. These tests watch the memory of the process, so no other runs beside them.</summary>
[CollectionDefinition(DisableParallelization = true)]
public sealed class Leftovers;

[Collection(typeof(Leftovers))]
public sealed class LeftoverTests
{
    [Fact]
    public void A_thousand_games_leave_nothing_behind()
    {
        var games = new List<WeakReference>();
        long before = 0;
        for (int i = 0; i < 1000; i++)
        {
            if (i == 100) before = GC.GetTotalMemory(true);
            games.Add(Play());
        }
        Collect();
        Assert.DoesNotContain(games, static game => game.IsAlive);
        Assert.InRange(GC.GetTotalMemory(true) - before, long.MinValue, 1_000_000);
        Assert.Null(GameHost.CurrentOrNull);
    }

    /// <summary>A little of everything that a game does.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference Play()
    {
        using var game = new GameHost();
        Template.Read("Screen", "<canvas><button name='Row'><label text='one' /></button></canvas>", game.Settings.Vocabulary).Build();
        var ball = new SceneObject("ball");
        ball.Add<SphereCollider>();
        ball.Add<Body>().AddImpulse(new(1, 0, 0));
        ball.Transform.ScaleTo(2, 1);
        AudioSource speaker = ball.Add<AudioSource>();
        speaker.Clip = new(new short[800], 800, 1);
        speaker.Play();
        ball.Add<Diary>().StartRoutine(Ask());
        for (int i = 0; i < 3; i++) game.Step();
        return new(game);

        System.Collections.IEnumerator Ask()
        {
            _ = Wait();
            yield return WebRequest.Get("no such file");
            yield return new Wait[10_000];
        }

        static async Task Wait() => await Engine.Wait.Seconds(10);
    }

    public static TheoryData<Type> Components => [.. typeof(Component).Assembly.GetExportedTypes()
        .Where(static type => type.IsSubclassOf(typeof(Component)) && !type.IsAbstract && type.GetConstructor([]) != null)];

    [Theory]
    [MemberData(nameof(Components))]
    public void A_destroyed_object_is_forgotten_by_the_game(Type component)
    {
        using var game = new GameHost();
        WeakReference shown = Create(component), hidden = Create(component);
        game.Step();
        Destroy(shown, isHidden: false);
        Destroy(hidden, isHidden: true);
        game.Step();
        Collect();
        Assert.Equal((false, false), (shown.IsAlive, hidden.IsAlive));
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference Create(Type component)
    {
        var owner = new SceneObject(component.Name, layout: true);
        owner.Add((Component)Activator.CreateInstance(component)!);
        return new(owner);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static void Destroy(WeakReference thing, bool isHidden)
    {
        var target = (SceneObject)thing.Target!;
        if (isHidden) target.Active = false;
        target.Destroy();
    }

    private static void Collect()
    {
        for (int i = 0; i < 2; i++)
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
        }
    }
}

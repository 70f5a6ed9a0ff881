using System.Numerics;
using Engine.Physics;
using Engine.UI;
using GameFramework;
using NewVelk;

namespace Velk.Tests.Game.Monkeys;

// What its hands can do.
internal sealed partial class Monkey
{
    private static readonly string[][] Errands =
    [
        ["HeadButton", "LoginIn", "Login/Panel/Account", "Window/Answers/Yes"],
        ["HeadButton", "LoginIn", "Login/Panel/Account", "Window/Answers/No"],
        ["HeadButton", "LoginIn", "Login/Panel/Guest"],
    ];

    private Vector2 Somewhere() => new(random.Next(-10, 1090), random.Next(-10, (int)game.Host.Screen.Height + 10));

    /// <summary>What a click would reach now.</summary>
    private SceneObject[] Widgets()
    {
        var hits = new List<PointerHit>();
        return [.. game.Host.Scenes.FindComponents<IPointerClick>().Cast<Component>().Where(CanBeClicked).Select(static component => component.Object)];

        bool CanBeClicked(Component component)
        {
            if (!component.IsActive || component is Selectable { IsUsable: false }) return false;
            game.Host.Events.FindHits(Hand.PlaceOf(component.Object), hits);
            return hits.Count > 0 && game.Host.Events.FindHandler(hits[0].Object, EventKind.Click) == component.Object;
        }
    }

    /// <summary>Clicks one of them, sometimes twice.</summary>
    private void ClickWidget(SceneObject[] among)
    {
        if (among.Length == 0) return;
        SceneObject widget = among[random.Next(among.Length)];
        string name = string.Join('/', widget.Path.Split('/').TakeLast(4));
        Vector2 place = Hand.PlaceOf(widget);
        Do("clicks", name, _ => Hand.Click(place));
        if (random.Next(8) > 0) return;
        Wait(0.15f);
        Do("clicks again", name, _ => Hand.Click(place));
    }

    /// <summary>Does what it has seen others do, as far as it comes.</summary>
    private void RunErrand()
    {
        foreach (string widget in Errands[random.Next(Errands.Length)])
        {
            Hand.Wait(1);
            if (Hand.TryFind(widget) is { } found) Do("goes on with", widget, _ => Hand.Click(found));
        }
    }

    /// <summary>Aims anywhere, pulls the cue if there is one, and is often lucky.</summary>
    private void Strike()
    {
        if (Hand.TryFind("RulerUI") is { } ruler && random.Next(2) == 0) Drag(Hand.PlaceOf(ruler), Somewhere() with { Y = 80 });
        else if (TableBase.Current != null) Do("aims", Somewhere(), Hand.Click);
        if (Hand.TryFind("PowerSlider/Way/Knob") is not { } knob) return;
        Vector2 place = Hand.PlaceOf(knob);
        Drag(place, place - new Vector2(0, random.Next(100, 824)));
        Hand.Wait(0.3f);
        if (random.Next(3) == 0) Do("is lucky", HelpBalls);
    }

    /// <summary>Some balls roll where the player wants them: into pockets, or to a hungry eater.</summary>
    private void HelpBalls()
    {
        if (TableBase.Current is not { Sleep: false } || SceneControl.I.GetWhiteBall() is not { } cueBall) return;
        Vector3[] pockets = [.. game.Host.Scenes.FindComponents<KudaiCollision>().Select(static pocket => pocket.Transform.Position)];
        Vector3 middle = pockets.Length > 0 ? pockets.Aggregate(Vector3.Add) / pockets.Length : default;
        random.Shuffle(pockets);
        cueBall.Object.Get<Eat>()?.Growth(5);
        foreach ((int i, BallComponent ball) in SceneControl.I.GetBallList().Index())
        {
            if (!ball.Exists() || !ball.IsOnTable || random.Next(3) == 0) continue;
            if (i < pockets.Length) ball.Transform.Position = Vector3.Lerp(middle, pockets[i], 0.85f) with { Y = ball.Transform.Position.Y };
            Vector3 goal = pockets.Length > 0 ? pockets[i % pockets.Length] : cueBall.Transform.Position;
            ball.BallRd.WakeUp();
            ball.BallRd.Velocity = 4 * Vector3.Normalize((goal - ball.Transform.Position) with { Y = 0 });
        }
    }

    /// <summary>Sometimes it forgets to let go.</summary>
    private void Drag(Vector2 from, Vector2 to) => Do("drags", (from, to), _ =>
    {
        Hand.Press(from);
        int frames = random.Next(1, 40);
        for (int i = 1; i <= frames; i++) Hand.MoveTo(Vector2.Lerp(from, to, (float)i / frames));
        if (random.Next(20) > 0) Hand.Release();
    });

    /// <summary>Most often one that means something.</summary>
    private Key RandomKey() => random.Next(10) switch
    {
        < 4 => Key.Escape,
        < 8 => (Key)random.Next((int)Key.Enter, (int)Key.Down + 1),
        _ => (Key)random.Next(1, Enum.GetValues<Key>().Length),
    };

    private void Wait(float most) => Do("waits", random.NextSingle() * most, Hand.Wait);
}

using System.Numerics;
using Engine.Physics;
using NewVelk;

namespace Velk.Tests.Game.EightBall;

/// <summary>Plays turns of a match with the mouse alone: it carries the cue ball, taps where it wants to shoot, and pulls the slider.</summary>
internal sealed class MousePlayer(PlayedGame game)
{
    private const float Radius = ConstData.Radius_8Ball;

    private static Vector3 CueBall => MatchGame.CueBall.Transform.Position;

    private static IEnumerable<BallComponent> Targets =>
        SceneControl.I.GetBallList().Where(static ball => ball.IsOnTable && EightBallControl.I.IsCurTargetBalls(ball.BallNum));

    private readonly record struct Shot(Vector3 Contact, float Difficulty);

    /// <summary>Pots the ball that lies best, or at least strikes one of the own.</summary>
    public void Play()
    {
        if (EightBallControl.IsInKaiGan) Place(new(-3.2f, 0, 0.8f));
        else if (EightBallControl.IsFreeBall && FindPlace() is { } place) Place(place);
        Shot[] pots = [.. Targets.SelectMany(static ball => Pots(ball, CueBall)).OrderBy(static shot => shot.Difficulty)];
        AimAt(pots is [var best, ..] ? best.Contact : Targets.MaxBy(static ball => Sees(CueBall, ball.Transform.Position, ball))!.Transform.Position);
        game.Strike(EightBallControl.IsInKaiGan ? 1 : pots.Length == 0 ? 0.5f : 0.25f);
    }

    /// <summary>Taps the cloth on the way to a point, away from balls: a tap on one would mean its middle.</summary>
    public void AimAt(Vector3 point)
    {
        Vector3 way = Vector3.Normalize((point - CueBall) with { Y = 0 });
        IEnumerable<Vector3> places = Enumerable.Range(1, 40).Select(step => CueBall + way * (0.1f * step));
        game.Hand.Click(PlayedGame.OnScreen(places.FirstOrDefault(IsBare, point)));
        game.Hand.Wait(0.3f);
    }

    /// <summary>Carries the cue ball, which has to be in game.Hand.</summary>
    public void Place(Vector3 place)
    {
        Vector2 from = PlayedGame.OnScreen(CueBall);
        game.Hand.Drag(from, PlayedGame.OnScreen(place) - from);
        game.Hand.Wait(0.3f);
    }

    private static bool IsBare(Vector3 place) => SceneControl.I.GetBallList().Append(MatchGame.CueBall)
        .All(ball => !ball.IsOnTable || Vector3.Distance(ball.Transform.Position, place) > 0.52f);

    /// <summary>A place behind a ball that can be potted from there.</summary>
    private static Vector3? FindPlace()
    {
        foreach (BallComponent ball in Targets)
            foreach (Vector3 pocket in Pockets())
            {
                Vector3 at = ball.Transform.Position, place = at - Vector3.Normalize((pocket - at) with { Y = 0 }) * 1.2f;
                bool isOnCloth = Math.Abs(place.X) < 4.5f && Math.Abs(place.Z - 0.275f) < 2.1f;
                if (isOnCloth && IsBare(place) && Pots(ball, place).Any()) return place;
            }
        return null;
    }

    private static IEnumerable<Vector3> Pockets() =>
        Host.Scenes.FindComponents<CollisionMono>().Select(static pocket => pocket.Transform.Position);

    private static IEnumerable<Shot> Pots(BallComponent ball, Vector3 from)
    {
        Vector3 at = ball.Transform.Position;
        foreach (Vector3 pocket in Pockets())
        {
            Vector3 way = (pocket - at) with { Y = 0 }, direction = Vector3.Normalize(way), contact = at - direction * (2 * Radius);
            float cut = Angles.Between(contact - from, direction);
            bool isTooFlat = Math.Abs(pocket.X) < 1 && Math.Abs(direction.X) > 0.6f;
            if (cut > 60 || isTooFlat || !Sees(from, contact, ball)) continue;
            if (Host.Physics.SphereCast(at, Radius, direction, way.Length(), out _, 1 << ConstData.BallLayer)) continue;
            yield return new(contact, cut / 30 + way.Length() + Vector3.Distance(from, contact) / 2);
        }
    }

    private static bool Sees(Vector3 from, Vector3 to, BallComponent ball)
    {
        Vector3 way = Vector3.Normalize(to - from);
        return Host.Physics.SphereCast(from, Radius - 0.01f, way, 20, out Hit hit, 1 << ConstData.BallLayer) && hit.Object == ball.Object;
    }
}

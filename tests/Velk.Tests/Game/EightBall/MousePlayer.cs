using System.Numerics;
using Engine.Physics;
using Engine.Rendering;
using Engine.Testing;
using NewVelk;

namespace Velk.Tests.Game.EightBall;

/// <summary>Plays turns of a match with the mouse alone: it places the cue ball, taps where it wants to shoot, and pulls the slider.</summary>
internal sealed class MousePlayer(Hand hand)
{
    private const float Radius = ConstData.Radius_8Ball, SliderWay = 824;

    private static Vector3 CueBall => MatchGame.CueBall.Transform.Position;

    private readonly record struct Shot(Vector3 Contact, Vector3 Way, float Difficulty);

    /// <summary>Pots the ball that lies best, or at least strikes one of the own.</summary>
    public void Play()
    {
        if (EightBallControl.IsFreeBall) PlaceWell();
        Shot? shot = Targets().SelectMany(ball => Pots(ball, CueBall)).OrderBy(static shot => shot.Difficulty).Cast<Shot?>().FirstOrDefault();
        Vector3 aim = shot?.Contact ?? Targets().OrderBy(ball => Sees(CueBall, ball.Transform.Position, ball) ? 0 : 1).First().Transform.Position;
        AimAt(aim);
        Shoot(EightBallControl.IsInKaiGan ? 1 : shot == null ? 0.5f : 0.25f);
    }

    /// <summary>Taps the cloth between the cue ball and a point; a tap on a ball would mean its middle.</summary>
    public void AimAt(Vector3 point)
    {
        Vector3 way = Vector3.Normalize((point - CueBall) with { Y = 0 });
        for (float far = 0.1f; far < 4; far += 0.1f)
        {
            Vector3 place = CueBall + way * far;
            if (SceneControl.I.GetBallList().Append(MatchGame.CueBall).Any(ball => ball.IsOnTable && Vector3.Distance(ball.Transform.Position, place) < 0.52f)) continue;
            hand.Click(OnScreen(place));
            break;
        }
        hand.Wait(0.3f);
    }

    /// <param name="power">From 0 to 1.</param>
    public void Shoot(float power) => hand.Drag(hand.PlaceOf(hand.Find("PowerSlider")) + new Vector2(0, SliderWay / 2), new(0, -SliderWay * power));

    /// <summary>Carries the cue ball, which has to be in hand.</summary>
    public void Place(Vector3 place)
    {
        Vector2 from = OnScreen(CueBall);
        hand.Drag(from, OnScreen(place) - from);
        hand.Wait(0.3f);
    }

    private static Vector2 OnScreen(Vector3 place) => Camera.Main!.ToScreen(place) is var at ? new(at.X, at.Y) : default;

    private static IEnumerable<BallComponent> Targets() =>
        SceneControl.I.GetBallList().Where(static ball => ball.IsOnTable && EightBallControl.I.IsCurTargetBalls(ball.BallNum));

    /// <summary>Puts the cue ball behind the ball that is easiest to pot.</summary>
    private void PlaceWell()
    {
        if (EightBallControl.IsInKaiGan)
        {
            Place(new(-3.2f, CueBall.Y, 0.8f));
            return;
        }
        foreach (BallComponent ball in Targets())
            foreach (CollisionMono pocket in Host.Scenes.FindComponents<CollisionMono>())
            {
                Vector3 way = Vector3.Normalize((pocket.Transform.Position - ball.Transform.Position) with { Y = 0 });
                Vector3 place = ball.Transform.Position - way * 1.2f;
                if (Math.Abs(place.X) > 4.5f || Math.Abs(place.Z - 0.275f) > 2.1f || SceneControl.I.IsCross(MatchGame.CueBall, place)) continue;
                if (!Pots(ball, place).Any()) continue;
                Place(place);
                return;
            }
    }

    private static IEnumerable<Shot> Pots(BallComponent ball, Vector3 from)
    {
        Vector3 at = ball.Transform.Position;
        foreach (CollisionMono pocket in Host.Scenes.FindComponents<CollisionMono>())
        {
            Vector3 way = (pocket.Transform.Position - at) with { Y = 0 }, direction = Vector3.Normalize(way), contact = at - direction * (2 * Radius);
            float cut = Angles.Between(contact - from, direction);
            bool isSide = Math.Abs(pocket.Transform.Position.X) < 1;
            if (cut > 60 || isSide && Math.Abs(direction.X) > 0.6f) continue;
            bool isFree = !Host.Physics.SphereCast(at, Radius, direction, way.Length(), out _, 1 << ConstData.BallLayer);
            if (isFree && Sees(from, contact, ball)) yield return new(contact, direction, cut / 30 + way.Length() + Vector3.Distance(from, contact) / 2);
        }
    }

    private static bool Sees(Vector3 from, Vector3 to, BallComponent ball) =>
        Host.Physics.SphereCast(from, Radius - 0.01f, Vector3.Normalize(to - from), 20, out Hit hit, 1 << ConstData.BallLayer) && hit.Object == ball.Object;
}

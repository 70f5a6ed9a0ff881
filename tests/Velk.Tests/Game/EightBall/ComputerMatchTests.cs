using System.Numerics;
using GameFramework;
using NewVelk;

namespace Velk.Tests.Game.EightBall;

public sealed class ComputerMatchTests
{
    /// <summary>Each match throws if it does not come to its end.</summary>
    [Fact]
    public void Two_computers_play_match_after_match()
    {
        List<string> complaints = [];
        using var game = new GameHost(FirstScene.Settings);
        game.Logged += line =>
        {
            if (line.Kind is LogKind.Error or LogKind.Exception or LogKind.Assert) complaints.Add(line.Text);
        };
        ComputerMatch.Open(game);
        RandomHelper.Seed(1);
        ComputerMatch[] matches = [.. Enumerable.Range(0, (int)Math.Ceiling(6 * Soak.Length)).Select(i => ComputerMatch.Play(game, 24, 1 + 4 * i))];
        Assert.True(matches.Sum(static match => match.RunsOfA) >= matches.Length);
        Assert.Empty(complaints);
    }

    [Fact]
    public void The_same_luck_gives_the_same_match_at_every_frame_rate()
    {
        Vector3[] shots = Play(60);
        Assert.Equal(shots, Play(144));
        Assert.Equal(shots, Play(17));

        static Vector3[] Play(int framesPerSecond)
        {
            List<Vector3> places = [];
            using var game = new GameHost(FirstScene.Settings);
            ComputerMatch.Open(game);
            RandomHelper.Seed(1);
            MsgDispatcher.AddEventListener(NewVelk.GlobalEventType.HitBall, _ => places.Add(SceneControl.I.GetWhiteBall()!.Transform.Position));
            ComputerMatch.Play(game, 24, 12, 1f / framesPerSecond);
            return [.. places];
        }
    }
}

using System.Numerics;

namespace Engine.Tests;

public sealed class TweenTests : IDisposable
{
    private readonly GameHost game = new();
    private readonly SceneObject thing = new("thing");

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_ease_runs_from_start_to_end()
    {
        foreach (Ease ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, ease.At(0), 1e-5f);
            Assert.Equal(1, ease.At(1), 1e-5f);
            if (ease.ToString().StartsWith("InOut")) Assert.Equal(0.5f, ease.At(0.5f), 1e-4f);
        }
        Assert.Equal(0.75f, Ease.OutQuad.At(0.5f), 1e-5f);
        Assert.True(Ease.OutBack.At(0.6f) > 1 && Ease.InBack.At(0.3f) < 0);
    }

    [Fact]
    public void It_waits_runs_and_ends_once()
    {
        int done = 0;
        thing.Transform.MoveLocalTo(new Vector3(10, 0, 0), 0.2f).SetEase(Ease.Linear).SetDelay(0.1f).OnDone(() => done++);
        thing.Transform.LocalPosition = new(2, 0, 0); // it starts from where the thing is then
        Steps(2);
        Assert.Equal(6, thing.Transform.LocalPosition.X, 1e-3f);
        Steps(4);
        Assert.Equal((10, 1), (thing.Transform.LocalPosition.X, done));
        Assert.Equal(0, game.Tweens.Count);
    }

    [Fact]
    public void Loops_go_there_and_back_and_real_time_ignores_a_pause()
    {
        float value = 0, real = 0;
        Tween endless = Tween.Value(0, 1, 0.2f, v => value = v).SetEase(Ease.Linear).SetLoops(-1, yoyo: true).SetTag("breath");
        Tween.Value(0, 1, 0.2f, v => real = v).SetEase(Ease.Linear).OnRealTime();
        Steps(3);
        Assert.Equal(0.5f, value, 1e-3f); // 0.3 s: half-way back
        game.Clock.Scale = 0;
        Steps(1);
        Assert.Equal((0.5f, 1f), (MathF.Round(value, 3), real));
        Tween.KillAll("breath");
        Assert.True(endless.IsDone);
    }

    [Fact]
    public void It_ends_quietly_with_its_target()
    {
        bool done = false;
        thing.Transform.ScaleTo(2, 0.05f).OnDone(() => done = true);
        thing.Destroy();
        Steps(3);
        Assert.False(done);
        Assert.Equal(0, game.Tweens.Count);
    }

    [Fact]
    public void A_sequence_plays_its_parts_in_turn_and_again()
    {
        string played = "";
        float a = 0, b = 0;
        new Sequence()
            .Append(Tween.Value(0, 1, 0.1f, v => a = v).SetEase(Ease.Linear))
            .AppendCall(() => played += "call ")
            .Append(Tween.Value(0, 1, 0.1f, v => b = v).SetEase(Ease.Linear))
            .SetLoops(2).OnDone(() => played += "done");
        Steps(1);
        Assert.Equal((1f, 0f, "call "), (a, MathF.Round(b, 3), played));
        Steps(2);
        Assert.Equal(1, a, 1e-3f);
        Steps(1);
        Assert.Equal("call call done", played);
        Assert.Equal((1f, 1f), (a, b));
    }

    [Fact]
    public void A_kept_sequence_can_be_played_again()
    {
        float value = 0;
        int calls = 0;
        Tween sequence = new Sequence().Append(Tween.Value(0, 1, 0.1f, v => value = v)).AppendCall(() => calls++).Keep();
        for (int played = 1; played <= 2; played++)
        {
            Steps(2);
            Assert.Equal((1f, played), (value, calls));
            value = 0;
            sequence.Restart();
        }
    }

    [Fact]
    public void A_path_leads_through_its_points()
    {
        thing.Transform.FollowPath([new(1, 0, 0), new(1, 1, 0)], 0.2f).SetEase(Ease.Linear);
        Steps(1);
        Assert.True(Vector3.Distance(thing.Transform.Position, new(1, 0, 0)) < 0.1f);
        Steps(1);
        Assert.True(Vector3.Distance(thing.Transform.Position, new(1, 1, 0)) < 1e-4f);
    }

    private void Steps(int count)
    {
        for (int i = 0; i < count; i++) game.Step(0.1f);
    }
}

using System.Numerics;
using Engine.Audio;

namespace Engine.Tests.Audio;

public sealed class AudioTests : IDisposable
{
    private readonly GameHost game = new();
    private readonly AudioSource source = new SceneObject("Speaker").Add<AudioSource>();

    public AudioTests() => source.Clip = new(new short[8000], 8000, 1) { Name = "tone" }; // one second

    public void Dispose() => game.Dispose();

    private sealed class Recorder : IAudioDevice
    {
        public List<string> Calls { get; } = [];
        public Voice? Last { get; private set; }

        public void Start(Voice voice)
        {
            Last = voice;
            Calls.Add($"start {voice.Clip.Name} at {voice.From:0.0}");
        }

        public void Stop(Voice voice) => Calls.Add($"stop {voice.Clip.Name}");
    }

    private void Wait(float seconds)
    {
        for (int i = 0; i < seconds * 10; i++) game.Step(0.1f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_clip_takes_its_time_with_and_without_a_device(bool hasDevice)
    {
        if (hasDevice) game.Audio.Device = new Recorder();
        game.Clock.Scale = 0; // sounds go by the player's watch
        List<string> played = [];
        game.Audio.Played += one => played.Add(one.Clip!.Name);

        source.Play();
        Wait(0.4f);
        Assert.Equal(0.4f, source.Position, 1e-4f);
        source.Pause();
        Wait(3);
        Assert.False(source.IsPlaying);
        Assert.Equal(0.4f, source.Position, 1e-4f);
        source.Resume();
        source.Pitch = 2;
        Wait(0.2f);
        Assert.Equal(0.8f, source.Position, 1e-4f);
        Assert.True(source.IsPlaying);
        Wait(0.1f);
        Assert.False(source.IsPlaying);
        Assert.Equal(0, source.Position);

        source.Pitch = 1;
        source.Loops = true;
        source.Position = 0.5f;
        source.Play();
        Wait(0.7f);
        Assert.Equal(0.2f, source.Position, 1e-4f);
        source.Loops = false;
        Wait(0.8f);
        Assert.Empty(game.Audio.Sounding);
        Assert.Equal(["tone", "tone"], played);
    }

    [Fact]
    public void A_change_to_a_sound_that_has_just_ended_leaves_nothing_sounding()
    {
        source.Play();
        source.Add<Tuner>();
        Wait(1.2f);
        Assert.Empty(game.Audio.Sounding);
    }

    private sealed class Tuner : Behaviour
    {
        protected override void OnFrame() => Need<AudioSource>().Pitch = 1;
    }

    [Fact]
    public void The_device_hears_of_starts_and_of_what_is_cut_off()
    {
        var device = new Recorder();
        source.Play();
        Wait(0.5f);
        game.Audio.Device = device;
        Assert.Equal("start tone at 0.5", Assert.Single(device.Calls));
        device.Calls.Clear();

        Wait(0.6f); // ends by itself and rings out
        source.Play();
        source.Play();
        source.Object.Active = false;
        source.Play();
        Assert.Equal(["start tone at 0.0", "stop tone", "start tone at 0.0", "stop tone"], device.Calls);
    }

    [Fact]
    public void Loudness_comes_from_volumes_and_from_where_the_listener_is()
    {
        var device = new Recorder();
        game.Audio.Device = device;
        new SceneObject("Ears").Add<AudioListener>();
        source.Volume = 0.5f;
        source.Play();
        game.Audio.Volume = 0.5f;
        Assert.Equal((0.25f, 0.25f), (device.Last!.Left, device.Last.Right));
        source.IsMuted = true;
        Assert.Equal(0, device.Last.Left);
        source.IsMuted = false;

        source.IsPositioned = true;
        source.Transform.Position = new(4, 0, 0);
        game.Step();
        Assert.Equal((0, 0.25f / 4), (device.Last.Left, device.Last.Right));
        source.Transform.Position = Vector3.Zero;
        game.Step(0.1f);
        Assert.Equal(1 + 4 / 0.1f / 343, device.Last.Pitch, 1e-4f);
    }
}

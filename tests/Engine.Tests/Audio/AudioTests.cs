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

    [Theory]
    [InlineData(1, 8, new byte[] { 128, 255, 0 }, new short[] { 0, 32512, -32768 })]
    [InlineData(1, 16, new byte[] { 1, 0, 255, 127 }, new short[] { 1, 32767 })]
    [InlineData(1, 24, new byte[] { 9, 2, 1 }, new short[] { 258 })]
    [InlineData(3, 32, new byte[] { 0, 0, 0, 63 }, new short[] { 16383 })]
    public void Wave_files_are_read(short kind, short bits, byte[] data, short[] samples)
    {
        byte[] file = Wave(kind, bits, data);
        AudioClip clip = AudioClip.ReadWave(file);
        Assert.Equal(samples, clip.Samples);
        Assert.Equal((22050, 1), (clip.Rate, clip.Channels));
        for (int length = 0; length < file.Length; length++) Assert.Throws<InvalidDataException>(() => AudioClip.ReadWave(file.AsSpan(0, length)));
    }

    private static byte[] Wave(short kind, short bits, byte[] data)
    {
        var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write("RIFF"u8);
        writer.Write(44 + data.Length);
        writer.Write("WAVEodd "u8); // a chunk of odd length that nobody knows
        writer.Write(3);
        writer.Write(0);
        writer.Write("fmt "u8);
        writer.Write(16);
        writer.Write(kind);
        writer.Write((short)1);
        writer.Write(22050);
        writer.Write(22050 * bits / 8);
        writer.Write((short)(bits / 8));
        writer.Write(bits);
        writer.Write("data"u8);
        writer.Write(data.Length);
        writer.Write(data);
        return file.ToArray();
    }
}

using Engine.Audio;
using Engine.Desktop.Sound;

namespace Engine.Desktop.Tests.Sound;

/// <summary>A game whose loudspeaker is the mixer, and whose sound is written down instead of heard.</summary>
public sealed class MixerTests : IDisposable
{
    private const int Rate = 10000;

    private readonly GameHost game = new();
    private readonly Mixer mixer = new(Rate);

    public MixerTests() => game.Audio.Device = mixer;

    public void Dispose() => game.Dispose();

    private static AudioClip Flat(float level, int frames, int rate = Rate) => new(Enumerable.Repeat((short)(level * 32768), frames).ToArray(), rate, 1);

    private AudioSource Source(AudioClip clip)
    {
        AudioSource source = new SceneObject("Sound").Add<AudioSource>();
        source.Clip = clip;
        return source;
    }

    /// <summary>What the left ear hears in the next moments.</summary>
    private float[] Hear(int frames)
    {
        float[] both = new float[frames * 2];
        mixer.Mix(both);
        return both.Where((_, i) => i % 2 == 0).ToArray();
    }

    [Fact]
    public void VoicesAddUpFromTheirFirstMomentToTheirLast()
    {
        short[] stereo = [3277, -3277, 6554, -6554];
        Source(new(stereo, Rate, 2)).Play();
        Source(Flat(0.25f, 3)).Play();
        float[] both = new float[8];
        mixer.Mix(both);
        Assert.Equal([0.35f, 0.15f, 0.45f, 0.05f, 0.25f, 0.25f, 0, 0], both.Select(sample => MathF.Round(sample, 3)));
        Assert.Equal(0, mixer.VoiceCount);
    }

    [Fact]
    public void APitchedClipOfAnotherRateIsHeardOnASmoothCurve()
    {
        AudioSource source = Source(new([.. Enumerable.Range(0, 100).Select(i => (short)(i * 256))], Rate / 4, 1));
        source.Pitch = 2; // half a moment of the clip for each that is heard
        source.Play();
        float[] heard = Hear(250);
        Assert.All(Enumerable.Range(2, 190), i => Assert.Equal(i / 256f, heard[i], 0.0001f));
        Assert.All(heard[200..], sample => Assert.Equal(0, sample));
    }

    [Fact]
    public void WhatIsStoppedBeforeItIsHeardStaysSilent()
    {
        AudioSource source = Source(Flat(0.5f, 1000));
        source.Play();
        source.Play();
        Assert.Equal(0.5f, Hear(1)[0]);
        source.Stop();
        Assert.Contains(Hear(100), static sample => sample is > 0 and < 0.5f);
        source.Play();
        source.Stop();
        Assert.All(Hear(100), static sample => Assert.Equal(0, sample));
    }

    [Fact]
    public void ALoopGoesOnWithoutASeam()
    {
        AudioSource source = Source(new([.. Enumerable.Range(0, 100).Select(i => (short)(16384 * Math.Sin(i * Math.Tau / 100)))], Rate, 1));
        (source.Loops, source.Pitch) = (true, 1.7f);
        source.Play();
        Assert.All(Hear(1000).Select((sample, i) => (sample, i)), heard => Assert.Equal(0.5 * Math.Sin(heard.i * 1.7 * Math.Tau / 100), heard.sample, 0.001));
    }

    public static TheoryData<string, Action<AudioSource>, float> Changes => new()
    {
        { "stopped", source => source.Stop(), 0 },
        { "paused", source => source.Pause(), 0 },
        { "switched off", source => source.Object.Active = false, 0 },
        { "softer", source => source.Volume = 0.5f, 0.4f },
        { "moved on", source => source.Position = 0.5f, 0.8f },
    };

    [Theory]
    [MemberData(nameof(Changes))]
    public void NothingClicks(string change, Action<AudioSource> apply, float level)
    {
        game.Enter();
        AudioSource source = Source(Flat(0.8f, Rate));
        source.Play();
        float[] before = Hear(100);
        apply(source);
        float[] heard = [before[^1], .. Hear(100)];
        Assert.All(heard.Zip(heard[1..]), pair => Assert.True(Math.Abs(pair.First - pair.Second) < 0.021f, $"{change}: {pair}"));
        Assert.Equal(level, heard[^1], 0.001f);
    }

    [Fact]
    public void APausedVoiceKeepsItsPlace()
    {
        AudioSource source = Source(new([.. Enumerable.Range(0, 1000).Select(i => (short)(i * 32))], Rate, 1));
        source.Play();
        Hear(100);
        source.Pause();
        Hear(5000);
        source.Resume();
        Assert.Equal((100 + 2 * 50) * 32 / 32768f, Hear(51)[^1], 0.002f); // two fades further
    }

    [Fact]
    public void APausedMixerKeepsEveryPlace()
    {
        Source(new([.. Enumerable.Range(0, 1000).Select(i => (short)(i * 32))], Rate, 1)).Play();
        Hear(100);
        mixer.IsPaused = true;
        Assert.Equal(0, Hear(100)[^1]);
        Hear(5000);
        mixer.IsPaused = false;
        Assert.Equal(300 * 32 / 32768f, Hear(101)[^1], 0.002f);
    }

    [Fact]
    public void ManyLoudVoicesGiveWayInsteadOfClipping()
    {
        AudioSource quiet = Source(Flat(0.5f, Rate));
        quiet.Play();
        for (int i = 0; i < 40; i++) Source(Flat(0.9f, 100)).Play();
        Assert.Equal(1, Hear(100).Max(), 0.001f);
        Assert.Equal(0.5f, Hear(Rate / 2)[^1], 0.001f);
    }

    [Fact]
    public void ADamagedClipIsToldAndTheRestPlaysOn()
    {
        List<string> errors = [];
        game.Logged += line => errors.Add(line.Text);
        Source(Flat(0.25f, 100)).Play();
        Source(new(Rate, Rate, 1, () => throw new InvalidDataException("cut off")) { Name = "broken" }).Play();
        Assert.Equal(0.25f, Hear(10)[^1]);
        Assert.Equal(1, mixer.VoiceCount);
        Assert.Contains("broken", Assert.Single(errors));
    }
}

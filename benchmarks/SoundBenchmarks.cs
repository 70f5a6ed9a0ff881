using BenchmarkDotNet.Attributes;
using Engine;
using Engine.Audio;
using Engine.Desktop.Sound;

namespace Benchmarks;

/// <summary>The piece of sound that the system takes at once, 10.7 ms of it, with 32 voices.</summary>
public class SoundBenchmarks
{
    private readonly Mixer mixer = new(48000);
    private readonly float[] piece = new float[1024];
    private readonly GameHost game = new();

    [Params(1f, 1.1f)]
    public float Pitch;

    [GlobalSetup]
    public void Setup()
    {
        game.Enter();
        game.Audio.Device = mixer;
        AudioClip clip = new(new short[96000], 48000, 2);
        for (int i = 0; i < 32; i++)
        {
            AudioSource source = new SceneObject("Voice").Add<AudioSource>();
            (source.Clip, source.Loops, source.Pitch) = (clip, true, Pitch);
            source.Play();
        }
    }

    [GlobalCleanup]
    public void Cleanup() => game.Dispose();

    [Benchmark]
    public void Mix() => mixer.Mix(piece);
}

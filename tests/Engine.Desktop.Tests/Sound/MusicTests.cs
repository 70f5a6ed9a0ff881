using Engine.Audio;
using Engine.Desktop.Sound;

namespace Engine.Desktop.Tests.Sound;

/// <summary>A packed chord of a second and a bit, whose end leads on into its start.</summary>
public sealed class MusicTests : IDisposable
{
    private const int Length = 50_000;

    private readonly GameHost game = new();
    private readonly Mixer mixer = new(Music.Rate);
    private readonly AudioSource source = new SceneObject("Band").Add<AudioSource>();

    public MusicTests()
    {
        game.Audio.Device = mixer;
        source.Clip = new(MusicCodec.Pack([.. Enumerable.Range(0, Length * 2).Select(i => (float)Chord(i / 2))]));
    }

    public void Dispose() => game.Dispose();

    private static double Chord(int frame) =>
        0.2 * (Math.Cos(frame * 229 * Math.Tau / Length + 1) + Math.Cos(frame * 343 * Math.Tau / Length + 1) + Math.Cos(frame * 458 * Math.Tau / Length + 1));

    private float[] Hear(int frames)
    {
        float[] both = new float[frames * 2], first = new float[2];
        Assert.True(SpinWait.SpinUntil(() =>
        {
            mixer.Mix(first);
            return first[0] != 0;
        }, TimeSpan.FromSeconds(30)));
        mixer.Mix(both);
        return [first[0], .. both.Where((_, i) => i % 2 == 0)];
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.875f)]
    public void A_loop_is_heard_as_it_was_played_and_has_no_seam(float start)
    {
        source.Loops = true;
        source.Position = start;
        source.Play();
        float[] heard = Hear(3 * Length);
        for (int i = 300, at = i + (int)(start * Music.Rate); i < heard.Length; i++, at++)
        {
            Assert.Equal(Chord(at), heard[i], 0.025);
            Assert.Equal(Chord(at) - Chord(at - 1), heard[i] - heard[i - 1], 0.003); // a moment too few or too many steps further
        }
    }

    [Fact]
    public void A_piece_that_does_not_loop_ends()
    {
        source.Position = 1;
        source.Play();
        Hear(Length - Music.Rate + 10);
        Assert.Equal(0, mixer.VoiceCount);
    }
}

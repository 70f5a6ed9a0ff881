using Engine.Audio;
using Engine.Desktop.Sound;
using SDL;

namespace Engine.Desktop.Tests.Sound;

[Collection("SDL")]
public sealed class LoudspeakersTests
{
    [Fact]
    public void TheSystemTakesSoundFromTheGameUntilTheyAreClosed()
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "dummy");
        using GameHost game = new();
        AudioSource source = new SceneObject("Sound").Add<AudioSource>();
        (source.Clip, source.Loops) = (new(new short[100], 48000, 1), true);
        source.Play();
        using (Loudspeakers speakers = new(game))
        {
            var mixer = Assert.IsType<Mixer>(game.Audio.Device);
            Assert.True(SpinWait.SpinUntil(() => mixer.VoiceCount == 1, TimeSpan.FromSeconds(30)));
            source.Stop();
            Assert.True(SpinWait.SpinUntil(() => mixer.VoiceCount == 0, TimeSpan.FromSeconds(30)));
        }
        Assert.Null(game.Audio.Device);
    }

    [Fact]
    public void WithoutADeviceTheGameIsSilent()
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "none such");
        using GameHost game = new();
        using Loudspeakers speakers = new(game);
        speakers.Connect();
        Assert.Null(game.Audio.Device);
    }
}

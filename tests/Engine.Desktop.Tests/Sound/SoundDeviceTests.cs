using Engine.Audio;
using Engine.Desktop.Sound;
using SDL;

namespace Engine.Desktop.Tests.Sound;

[Collection("SDL")]
public sealed class SoundDeviceTests
{
    [Fact]
    public void TheSystemTakesSoundFromTheGameUntilItIsClosed()
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "dummy");
        using GameHost game = new();
        using SoundDevice device = SoundDevice.Open()!;
        game.Audio.Device = device;
        AudioSource source = new SceneObject("Sound").Add<AudioSource>();
        (source.Clip, source.Loops) = (new(new short[100], 44100, 1), true);
        source.Play();
        Assert.True(SpinWait.SpinUntil(() => device.Mixer.VoiceCount == 1, TimeSpan.FromSeconds(30)));
        source.Stop();
        Assert.True(SpinWait.SpinUntil(() => device.Mixer.VoiceCount == 0, TimeSpan.FromSeconds(30)));
    }

    [Fact]
    public void WithoutADeviceThereIsNone()
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "none such");
        Assert.Null(SoundDevice.Open());
    }
}

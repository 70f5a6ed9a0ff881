using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine.Audio;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop.Sound;

/// <summary>
/// The loudspeakers. When the player unplugs them or chooses others, the sound moves along by itself.
/// </summary>
public sealed unsafe class SoundDevice : IAudioDevice, IDisposable
{
    /// <summary>That of the game's sounds, so that they need no conversion on their way through the Mixer.</summary>
    private const int Rate = 44100;

    /// <summary>How many moments the system takes at once. So few that a sound is heard while its frame is seen.</summary>
    private const string Piece = "512";

    private readonly float[] piece = new float[1024];
    private GCHandle self;
    private SDL_AudioStream* stream;

    internal Mixer Mixer { get; } = new(Rate);

    private SoundDevice() => self = GCHandle.Alloc(this);

    /// <summary>Null when the machine has nothing to play on: the game is silent then. Try again when a device is added.</summary>
    public static SoundDevice? Open()
    {
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, Piece);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return null;

        SoundDevice device = new();
        SDL_AudioSpec form = new() { format = SDL_AudioFormat.SDL_AUDIO_F32LE, channels = 2, freq = Rate };
        device.stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &form, &Fill, GCHandle.ToIntPtr(device.self));
        if (device.stream != null && SDL_ResumeAudioStreamDevice(device.stream)) return device;
        Log.Info($"No sound: {SDL_GetError()}");
        device.Dispose();
        return null;
    }

    public void Start(Voice voice) => Mixer.Start(voice);

    public void Stop(Voice voice) => Mixer.Stop(voice);

    public void Dispose()
    {
        if (!self.IsAllocated) return;
        SDL_DestroyAudioStream(stream);
        self.Free();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>Called on the sound system's thread whenever it runs low.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(IntPtr self, SDL_AudioStream* stream, int bytes, int total)
    {
        var device = (SoundDevice)GCHandle.FromIntPtr(self).Target!;
        fixed (float* piece = device.piece)
            for (int left = (bytes + 7) / 8 * 2; left > 0; left -= device.piece.Length)
            {
                int count = Math.Min(left, device.piece.Length);
                device.Mixer.Mix(device.piece.AsSpan(0, count));
                SDL_PutAudioStreamData(stream, (IntPtr)piece, count * sizeof(float));
            }
    }
}

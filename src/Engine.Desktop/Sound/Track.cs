using Engine.Audio;

namespace Engine.Desktop.Sound;

/// <summary>A voice on its way through the mixer: how far it is, and how loud it is just now.</summary>
internal sealed class Track
{
    private readonly double speed;
    private readonly float fade;
    private volatile short[]? samples;
    private double position;
    private float left, right;
    private volatile bool isStopped;

    /// <summary>A clip that nobody decoded yet is decoded on a worker; the track is silent till then.</summary>
    public Track(Voice voice, int rate)
    {
        Voice = voice;
        speed = (double)voice.Clip.Rate / rate;
        fade = 1 / (Mixer.FadeSeconds * rate);
        position = (double)voice.From * voice.Clip.Rate;
        if (voice.From == 0 && !voice.IsPaused) (left, right) = (voice.Left, voice.Right);
        if (voice.Clip.IsDecoded) samples = voice.Clip.Samples;
        else Task.Run(Decode);
    }

    public Voice Voice { get; }

    public void Stop() => isStopped = true;

    /// <returns>Whether there is more to come.</returns>
    public bool AddTo(Span<float> output)
    {
        if (samples is not { } clip) return !isStopped;

        int channels = Voice.Clip.Channels, frames = clip.Length / channels;
        bool loops = Voice.Loops, isSilent = isStopped || Voice.IsPaused;
        float leftGoal = isSilent ? 0 : Voice.Left, rightGoal = isSilent ? 0 : Voice.Right;
        double step = speed * Voice.Pitch;
        for (int i = 0; i + 1 < output.Length; i += 2)
        {
            if (position >= frames)
            {
                if (!loops || frames == 0) return false;
                position %= frames;
            }
            left += Math.Clamp(leftGoal - left, -fade, fade);
            right += Math.Clamp(rightGoal - right, -fade, fade);
            if (isSilent && left == 0 && right == 0) return !isStopped;

            int at = (int)position;
            float between = (float)(position - at);
            float first = Sample(clip, at, channels, 0, frames, loops, between);
            output[i] += first * left;
            output[i + 1] += (channels == 1 ? first : Sample(clip, at, channels, 1, frames, loops, between)) * right;
            position += step;
        }
        return true;
    }

    private void Decode()
    {
        try
        {
            samples = Voice.Clip.Samples;
        }
        catch (Exception error)
        {
            Log.Error($"The sound {Voice.Clip.Name} cannot be played: {error.Message}");
            isStopped = true;
        }
    }

    /// <summary>The clip between two of its moments, on a smooth curve through four of them.</summary>
    private static float Sample(short[] clip, int at, int channels, int channel, int frames, bool loops, float between)
    {
        float here = Read(0);
        if (between == 0) return here;
        float before = Read(-1), next = Read(1), after = Read(2);
        float slope = (next - before) / 2, nextSlope = (after - here) / 2, rise = next - here;
        return here + between * (slope + between * (3 * rise - 2 * slope - nextSlope + between * (slope + nextSlope - 2 * rise)));

        float Read(int offset)
        {
            int frame = at + offset;
            if ((uint)frame >= (uint)frames)
            {
                if (!loops) return 0;
                frame = (frame % frames + frames) % frames;
            }
            return clip[frame * channels + channel] / 32768f;
        }
    }
}

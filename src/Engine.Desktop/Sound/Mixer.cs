using System.Collections.Concurrent;
using Engine.Audio;

namespace Engine.Desktop.Sound;

/// <summary>
/// Adds up all voices. The game starts and stops them while another thread mixes; neither waits for the other. Whatever
/// begins in the midst of a clip, ends early or changes its loudness does so within <see cref="FadeSeconds"/>, without a click.
/// </summary>
/// <param name="rate">Moments a second.</param>
internal sealed class Mixer(int rate) : IAudioDevice
{
    public const float FadeSeconds = 0.005f;

    private const float RecoverySeconds = 0.2f;

    private readonly ConcurrentQueue<(Voice Voice, Track? Track)> changes = new();
    private readonly List<Track> tracks = [];
    private float headroom = 1, presence = 1;
    private volatile bool isPaused;

    public int VoiceCount => tracks.Count;

    /// <summary>While true every voice keeps its place in silence.</summary>
    public bool IsPaused
    {
        set => isPaused = value;
    }

    public void Start(Voice voice) => changes.Enqueue((voice, new Track(voice, rate)));

    public void Stop(Voice voice) => changes.Enqueue((voice, null));

    /// <summary>Writes the next piece of sound, left and right by turns, never louder than 1.</summary>
    public void Mix(Span<float> output)
    {
        while (changes.TryDequeue(out (Voice Voice, Track? Track) change))
        {
            if (change.Track != null) tracks.Add(change.Track);
            else foreach (Track track in tracks) if (track.Voice == change.Voice) track.Stop();
        }
        output.Clear();
        if (isPaused && presence == 0) return;
        for (int i = tracks.Count - 1; i >= 0; i--)
            if (!tracks[i].AddTo(output)) tracks.RemoveAt(i);
        Limit(output);
    }

    /// <summary>Where many voices meet, all give way at once and come back slowly: that is hardly heard, clipping is.</summary>
    private void Limit(Span<float> output)
    {
        float recovery = 1 / (RecoverySeconds * rate), fade = (isPaused ? -1 : 1) / (FadeSeconds * rate);
        for (int i = 0; i + 1 < output.Length; i += 2)
        {
            float peak = Math.Max(Math.Abs(output[i]), Math.Abs(output[i + 1]));
            headroom = Math.Min(headroom + recovery, 1);
            if (peak * headroom > 1) headroom = 1 / peak;
            presence = Math.Clamp(presence + fade, 0, 1);
            output[i] *= headroom * presence;
            output[i + 1] *= headroom * presence;
        }
    }
}

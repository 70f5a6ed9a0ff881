using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Engine.Audio;

/// <summary>
/// Plays a clip. Its time is the player's: it goes on while the game's clock stands still, and it passes the same with and
/// without loudspeakers. A source falls silent with its object.
/// </summary>
public sealed class AudioSource : Component
{
    private const float SpeedOfSound = 343;

    private Voice? voice;
    private double position, since;
    private float volume = 1, pitch = 1, shift = 1, distance = -1;
    private bool loops, isMuted, isPaused;

    /// <summary>A new clip is heard from the next <see cref="Play"/> on.</summary>
    public AudioClip? Clip { get; set; }

    public bool Loops
    {
        get => loops;
        set
        {
            Rebase();
            loops = value;
            if (voice != null) voice.Loops = value;
        }
    }

    /// <summary>From 0 to 1.</summary>
    public float Volume
    {
        get => volume;
        set
        {
            volume = Math.Clamp(value, 0, 1);
            Mix();
        }
    }

    /// <summary>A muted source plays on, unheard.</summary>
    public bool IsMuted
    {
        get => isMuted;
        set
        {
            isMuted = value;
            Mix();
        }
    }

    /// <summary>Speed, and with it the height of the tone.</summary>
    public float Pitch
    {
        get => pitch;
        set
        {
            Rebase();
            pitch = Math.Clamp(value, 0.01f, 100);
            Mix();
        }
    }

    /// <summary>Whether it is heard from where its object is, or equally in both ears.</summary>
    public bool IsPositioned { get; set; }

    /// <summary>Up to this distance from the listener it has its full loudness; from there it falls with the distance.</summary>
    public float FullVolumeDistance { get; set; } = 1;

    /// <summary>How much the tone rises while a positioned source comes nearer, and falls while it leaves; 0 for not at all.</summary>
    public float DopplerLevel { get; set; } = 1;

    /// <summary>Where in the clip it is, in seconds. Set on a silent source it says where the next <see cref="Play"/> begins.</summary>
    [NotCopied]
    public float Position
    {
        get => (float)(HasEnded ? 0 : Now);
        set
        {
            Rebase();
            (bool wasSounding, bool wasPaused) = (voice != null, isPaused);
            Silence();
            position = value > 0 ? Math.Min(value, Clip?.Length ?? 0) : 0;
            if (!wasSounding) return;
            Begin();
            if (wasPaused) Pause();
        }
    }

    /// <summary>Whether it sounds now; false while it is paused.</summary>
    public bool IsPlaying => voice != null && !isPaused && !HasEnded;

    /// <summary>Plays the clip from its start, also when it is playing already.</summary>
    public void Play()
    {
        if (voice != null) Stop();
        if (IsActive && Clip.Exists()) Begin();
    }

    public void Stop()
    {
        Silence();
        position = 0;
    }

    public void Pause()
    {
        if (!IsPlaying) return;
        Rebase();
        isPaused = voice!.IsPaused = true;
    }

    public void Resume()
    {
        if (voice == null || !isPaused) return;
        since = Game.Audio.Now;
        isPaused = voice.IsPaused = false;
    }

    internal bool HasEnded => voice != null && !isPaused && !loops && Now >= voice.Clip.Length;

    /// <summary>It came to its end by itself and may ring out.</summary>
    internal void End() => (voice, position) = (null, 0);

    internal void Join(IAudioDevice? device)
    {
        if (device == null) return;
        float now = (float)Now;
        if (now != voice!.From) Say(now);
        device.Start(voice);
    }

    internal void Leave(IAudioDevice? device) => device?.Stop(voice!);

    /// <summary>Tells the voice how loud each ear hears it.</summary>
    internal void Mix()
    {
        if (voice == null) return;
        (float left, float right) = IsPositioned ? Ears() : (1, 1);
        float loudness = isMuted ? 0 : volume * Game.Audio.Volume;
        (voice.Left, voice.Right, voice.Pitch) = (left * loudness, right * loudness, pitch * shift);
    }

    internal void Follow(float seconds)
    {
        float before = distance;
        distance = Game.Audio.Listeners is [.., var listener] ? Vector3.Distance(listener.Transform.Position, Transform.Position) : -1;
        shift = before < 0 || distance < 0 || seconds <= 0
            ? 1
            : Math.Clamp(1 + DopplerLevel * (before - distance) / seconds / SpeedOfSound, 0.5f, 2);
        Mix();
    }

    private protected override void Deactivated() => Stop();

    private double Now
    {
        get
        {
            if (voice == null || isPaused) return position;
            double now = position + (Game.Audio.Now - since) * pitch;
            return loops && voice.Clip.Length > 0 ? now % voice.Clip.Length : now;
        }
    }

    private void Begin()
    {
        (since, isPaused, distance, shift) = (Game.Audio.Now, false, -1, 1);
        Say((float)position);
        Game.Audio.Add(this);
    }

    [MemberNotNull(nameof(voice))]
    private void Say(float from)
    {
        voice = new(voice?.Clip ?? Clip!, from) { Loops = loops, IsPaused = isPaused };
        Mix();
    }

    private void Silence()
    {
        if (voice == null) return;
        Game.Audio.Remove(this);
        voice = null;
        isPaused = false;
    }

    /// <summary>Counts from here on with new values.</summary>
    private void Rebase()
    {
        if (HasEnded) Game.Audio.End(this);
        if (voice != null) (position, since) = (Now, Game.Audio.Now);
    }

    private (float Left, float Right) Ears()
    {
        if (Game.Audio.Listeners is not [.., var listener]) return (1, 1);
        Vector3 way = Transform.Position - listener.Transform.Position;
        float length = way.Length(), loudness = Math.Min(1, FullVolumeDistance / Math.Max(length, 1e-6f));
        float side = length < 1e-6f ? 0 : Vector3.Dot(way / length, listener.Transform.Right);
        return (loudness * Math.Min(1, 1 - side), loudness * Math.Min(1, 1 + side));
    }
}

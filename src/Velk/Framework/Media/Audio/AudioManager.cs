namespace GameFramework;

/// <summary>The framework's sounds, and the volumes of all; it is silent so far.</summary>
public sealed class AudioManager
{
    private static readonly PerGame<AudioManager> instance = new(static () => new());

    public static AudioManager Instance => instance.Value;

    public void InitAudioManager() { }

    /// <summary>Stores the volume of music and sounds.</summary>
    public void SetGameVolume(float volume) => (GlobalData.MusicGameVolume, GlobalData.SoundGameVolume) = (volume, volume);

    public void Destroy() { }
}

namespace GameFramework;

/// <summary>Plays the game's sounds and music by their ids; it is silent so far.</summary>
public sealed class AudioControl : ControlBase<AudioControl>
{
    public void Play(int id, AudioCompositeType composite = AudioCompositeType.Parallel, int count = 0) { }

    public void PlayHallBgm() { }

    public void PlayGameBgm() { }

    /// <summary>Takes a change of the volume over into the music.</summary>
    public void BgmOnOff() { }
}

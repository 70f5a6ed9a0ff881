using GameFramework;

namespace NewVelk;

/// <summary>Plays the game's sounds and music by their ids; it is silent so far.</summary>
public sealed class AudioControl : ControlBase<AudioControl>
{
    /// <param name="composite">Without effect, as is the count: a sound plays at once.</param>
    public void Play(int id, AudioCompositeType composite = AudioCompositeType.Parallel, int count = 0) => PlaySound(id);

    public void PlaySound(int id) { }

    /// <summary>Goes over to a piece of music.</summary>
    public void PlayBGM(int id) { }

    public void PlayHallBgm() => PlayBGM(AudioDefine.BGM1);

    public void PlayGameBgm() => PlayBGM(AudioDefine.BGM2);

    /// <summary>Takes a change of the sound setting over into the music.</summary>
    public void BgmOnOff() { }
}

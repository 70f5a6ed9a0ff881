using NewVelk;

namespace GameFramework;

/// <summary>Plays the sound of an action, for clips to call.</summary>
public sealed class PlaySound : Behaviour
{
    private const int Sound = 1013;

    public void Play() => AudioControl.I.Play(Sound);
}

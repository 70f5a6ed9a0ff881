namespace Engine.Audio;

/// <summary>The player's ears among positioned sounds. The one that was switched on last counts.</summary>
public sealed class AudioListener : Component
{
    private protected override void Activated() => Game.Audio.Listeners.Add(this);

    private protected override void Deactivated() => Game.Audio.Listeners.Remove(this);
}

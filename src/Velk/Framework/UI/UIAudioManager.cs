namespace GameFramework;

/// <summary>Plays the sounds of the screens; it is silent so far.</summary>
public sealed class UIAudioManager
{
    private static readonly PerGame<UIAudioManager> instance = new(static () => new());

    public static UIAudioManager Instance => instance.Value;
}

namespace GameFramework;

/// <summary>Plays the sounds of widgets; it is silent so far.</summary>
public sealed class UIAudioManager
{
    private static readonly PerGame<UIAudioManager> instance = new(static () => new());

    public static UIAudioManager Instance => instance.Value;

    /// <returns>For parallel sounds the number of each, by which it can be stopped.</returns>
    public int[]? Play(AudioCompositeType type, int[] ids) => null;
}

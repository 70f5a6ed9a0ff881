namespace GameFramework;

/// <summary>Plays sounds that come from objects in the world.</summary>
public sealed class SceneAudioManager
{
    private static readonly PerGame<SceneAudioManager> instance = new(static () => new());

    private AudioCompositeBase? node;

    public static SceneAudioManager Instance => instance.Value;

    /// <param name="type">Only parallel sounds can come from a place; others are not heard.</param>
    public void Play(AudioCompositeType type, SceneObject? target, int[] ids)
    {
        AudioManager.Instance.MoveAudioListen(AudioMode.A3D);
        if (type != AudioCompositeType.Parallel) return;
        node ??= AudioManager.Instance.CreateNode(type);
        node?.Play(target, ids);
    }

    /// <summary>Halts all sounds, or lets them go on.</summary>
    public void PauseAll(bool pause) => node?.Pause(pause);

    /// <inheritdoc cref="PauseAll"/>
    public void PauseParallerNode(bool pause) => PauseAll(pause);

    /// <summary>Ends all sounds.</summary>
    public void StopAll() => Destroy();

    /// <inheritdoc cref="StopAll"/>
    public void Destroy()
    {
        if (node != null) AudioManager.Instance.DestroyNode(node.GetNodeId());
        node = null;
    }
}

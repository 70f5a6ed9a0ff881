namespace GameFramework;

/// <summary>Plays the sounds of widgets: many at once, one after another, or only the newest.</summary>
public sealed class UIAudioManager
{
    private static readonly PerGame<UIAudioManager?> instance = new();

    private readonly Dictionary<AudioCompositeType, AudioCompositeBase> nodes = [];

    public static UIAudioManager Instance => instance.Value ??= new();

    /// <returns>For parallel sounds the number of each, by which it can be stopped; else null.</returns>
    public int[]? Play(AudioCompositeType type, int[] ids)
    {
        if (!nodes.TryGetValue(type, out AudioCompositeBase? node))
        {
            if (AudioManager.Instance.CreateNode(type) is not { } created) return null;
            nodes[type] = node = created;
        }
        return node.Play(ids);
    }

    /// <summary>Ends everything that plays.</summary>
    public void StopAll()
    {
        foreach (AudioCompositeBase node in nodes.Values) AudioManager.Instance.DestroyNode(node.GetNodeId());
        nodes.Clear();
    }

    /// <param name="stop">Whether there is anything to do.</param>
    public void StopSingleNode(bool stop)
    {
        if (stop && nodes.Remove(AudioCompositeType.Single, out AudioCompositeBase? node)) AudioManager.Instance.DestroyNode(node.GetNodeId());
    }

    /// <param name="voiceType">The <see cref="VoiceType"/> whose sounds end; 0 for all.</param>
    public void StopParallelNode(int voiceType)
    {
        CLog.AudioLog($"StopParallelNode==StopParallelNode[{voiceType}]");
        Parallel?.Stop(voiceType);
    }

    /// <summary>Ends one sound.</summary>
    /// <param name="guid">As <see cref="Play"/> gave it.</param>
    public void StopParallelAudioByGUID(int guid) => Parallel?.StopByGUID(guid);

    /// <summary>Halts what plays at once, or lets it go on.</summary>
    public void PauseParallerNode(bool pause) => Parallel?.Pause(pause);

    /// <summary>Halts everything, or lets it go on.</summary>
    public void PauseAll(bool pause)
    {
        foreach (AudioCompositeBase node in nodes.Values) node.Pause(pause);
    }

    /// <summary>The next <see cref="Instance"/> is a new one.</summary>
    public void Destroy() => instance.Value = null;

    private AudioCompositeBase? Parallel => nodes.GetValueOrDefault(AudioCompositeType.Parallel);
}

namespace GameFramework;

/// <summary>Plays sounds one after another.</summary>
/// <inheritdoc/>
public sealed class AudioSequence(SceneObject? parent, int nodeId, string name) : AudioCompositeBase(parent, nodeId, name)
{
    private readonly Queue<AudioActionBase> queue = [];
    private bool isOver;

    public override int[]? Play(int[]? ids)
    {
        foreach (int id in ids ?? []) Add(id);
        return null;
    }

    /// <summary>Ends all of them, and the node.</summary>
    public override void Stop(int voiceType)
    {
        isOver = true;
        while (queue.TryDequeue(out AudioActionBase? action))
            if (action.GetAudioSource() == null) action.Dispose();
            else action.Stop();
        Destroy();
    }

    public override void Pause(bool pause)
    {
        foreach (AudioActionBase action in queue) action.Pause(pause);
    }

    public override void Destroy()
    {
        isOver = true;
        base.Destroy();
    }

    private void Add(int id)
    {
        AudioActionType type = getAudioType(id) is AudioActionType.Loop ? AudioActionType.Once : getAudioType(id);
        if (isOver || NewAudio(type, id, TellStart, OnEnd) is not { } action) return;
        queue.Enqueue(action);
        if (queue.Count == 1) action.Play();
    }

    private void OnEnd(int guid)
    {
        if (!isOver) queue.Dequeue();
        TellEnd(guid);
        if (!isOver && queue.TryPeek(out AudioActionBase? next)) next.Play();
    }
}

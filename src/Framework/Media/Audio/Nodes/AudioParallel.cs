namespace GameFramework;

/// <summary>Plays any number of sounds at once.</summary>
/// <inheritdoc/>
public sealed class AudioParallel(SceneObject? parent, int nodeId, string name) : AudioCompositeBase(parent, nodeId, name)
{
    private readonly Dictionary<int, AudioActionBase> playing = [];

    public override int[]? Play(int[]? ids) => ids is { Length: > 0 } ? Array.ConvertAll(ids, PlayOneAudio) : null;

    public override int[]? Play(SceneObject? target, int[]? ids)
    {
        if (!target.Exists()) return null;
        Source = target;
        return Play(ids);
    }

    public override void StopByGUID(int guid)
    {
        if (playing.Remove(guid, out AudioActionBase? action)) action.Stop();
    }

    public override void Stop(int voiceType)
    {
        foreach ((int guid, AudioActionBase action) in playing.ToArray())
            if (voiceType == 0 || (int)action.S_VoiceType == voiceType) StopByGUID(guid);
    }

    public override void Pause(bool pause)
    {
        foreach (AudioActionBase action in playing.Values) action.Pause(pause);
    }

    public override void Destroy()
    {
        playing.Clear();
        base.Destroy();
    }

    /// <returns>0 when there is no such kind of sound.</returns>
    private int PlayOneAudio(int id)
    {
        if (NewAudio(getAudioType(id), id, TellStart, OnEnd) is not { } action) return 0;
        playing[action.GetAudioGuid()] = action;
        action.Play();
        return action.GetAudioGuid();
    }

    private void OnEnd(int guid)
    {
        playing.Remove(guid);
        TellEnd(guid);
    }
}

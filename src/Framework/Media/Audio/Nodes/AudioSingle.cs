namespace GameFramework;

/// <summary>Plays one sound: a new one begins when the present one has ended, and takes the place of others that wait.</summary>
/// <inheritdoc/>
public sealed class AudioSingle(SceneObject? parent, int nodeId, string name) : AudioCompositeBase(parent, nodeId, name)
{
    private AudioActionBase? current, waiting;

    public override int[]? Play(int[]? ids)
    {
        int id = ids is [var first, ..] ? first : 0;
        waiting?.Dispose();
        waiting = NewAudio(getAudioType(id), id, TellStart, OnEnd);
        if (current == null) Go();
        else EndCurrent();
        return null;
    }

    /// <summary>Ends the sound, and the node.</summary>
    public override void Stop(int voiceType)
    {
        waiting?.Dispose();
        waiting = null;
        current?.Stop();
        Destroy();
    }

    public override void Pause(bool pause) => current?.Pause(pause);

    private void Go()
    {
        (current, waiting) = (waiting, null);
        current?.Play();
    }

    /// <summary>A sound that fades out already is cut off, and tells nobody.</summary>
    private void EndCurrent()
    {
        current!.Stop();
        if (current is { IsDisposed: true }) Go();
    }

    private void OnEnd(int guid)
    {
        current = null;
        TellEnd(guid);
        Go();
    }
}

namespace Engine.Animation;

/// <summary>A figure whose animations are set by name, such as a heart that beats or breaks.</summary>
public sealed class Skeleton : ClipPlayer
{
    /// <summary>Plays an animation from its start.</summary>
    /// <param name="track">Always 0: it plays one animation at a time.</param>
    public void SetAnimation(int track, string name, bool loop)
    {
        if (track != 0) throw new ArgumentOutOfRangeException(nameof(track), track, $"{Object.Path} plays one animation at a time, on track 0.");
        Stop();
        Start(Need(name), 0, loop);
    }
}

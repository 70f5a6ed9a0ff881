using System.Collections;
using Engine.Animation;

namespace GameFramework;

/// <summary>The motion that every dialog has unless it brings its own.</summary>
internal static class WindowClips
{
    /// <summary>Plays a clip on the first player that has it, and ends with it; without such a player it ends at once.</summary>
    public static IEnumerator Play(SceneObject? screen, string clip)
    {
        if (screen.OrNull()?.GetAllBelow<ClipPlayer>().Find(player => player.Has(clip)) is not { } player) yield break;
        player.Play(clip);
        yield return Wait.Seconds(player.LengthOf(clip));
    }
}

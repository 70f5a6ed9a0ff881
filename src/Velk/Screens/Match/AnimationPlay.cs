using System.Collections;
using Engine.Animation;

namespace NewVelk.UI.MainMenu;

/// <summary>Plays all clips of the player on its object, one after the other, once, as soon as both wake.</summary>
public sealed class AnimationPlay : Behaviour
{
    protected override void OnWake()
    {
        if (Object.Get<ClipPlayer>() is { } player) StartRoutine(PlayAll(player));
    }

    private static IEnumerator PlayAll(ClipPlayer player)
    {
        foreach (Clip clip in player.Clips)
        {
            player.CrossFade(clip.Name);
            yield return Wait.Seconds(player.LengthOf(clip.Name));
        }
    }
}

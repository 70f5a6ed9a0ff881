using Engine.UI;
using NewVelk;

namespace GameFramework;

/// <summary>Gives its image the colour of the ball that was played last.</summary>
public sealed class ChangeColor : Behaviour
{
    protected override void OnEnable() => Need<Image>().Color = SceneControl.I.GetClickColor();
}

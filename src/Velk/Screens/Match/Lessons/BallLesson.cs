using Engine.UI;
using UlmFramework.UI;

namespace NewVelk.UI.MainMenu;

/// <summary>The player learns that he can touch a ball to aim at it: the light closes in on one.</summary>
/// <param name="halo">Lies round the ball.</param>
/// <param name="glove">Shows what to do; it stands on the halo.</param>
internal sealed class BallLesson(GuideUI guide, Image halo, SceneObject glove)
{
    private const float WideLight = 250, NarrowLight = 50;
    private const float CloseSeconds = 2.55f, FadeSeconds = 1.5f;

    public void Begin()
    {
        Vector3 ball = SceneControl.I.GetFirstPos();
        Func<Vector2> place = () => OnCanvas.PlaceOf(ball);
        halo.Need<Follower>().Place = place;
        guide.BGPosCtrl(place().Y);
        Tween.Value(WideLight, NarrowLight, CloseSeconds, radius => guide.Light(place, new(2 * radius), isRound: true))
            .SetEase(Ease.OutExpo).Bind(halo).OnDone(ShowHalo);
    }

    private void ShowHalo()
    {
        glove.Active = false;
        halo.Object.Active = true;
        halo.FadeTo(1, FadeSeconds).OnDone(() =>
        {
            guide.Say("GuideUI.Guide_2");
            GuideControl.I.SetGuideStep(GuideStep.TapBall);
        });
        Tween.After(FadeSeconds / 2, () => glove.Active = true).Bind(halo);
    }
}

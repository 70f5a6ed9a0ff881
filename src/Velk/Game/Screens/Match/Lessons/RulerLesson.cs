using System.Collections;
using Engine.Animation;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>The player learns to aim with the ruler: it shows by itself how it turns, and then he has to find the ball.</summary>
internal sealed class RulerLesson(GuideUI guide)
{
    private const float Pause = 0.5f, DemonstrationSeconds = 5.5f;

    private static readonly Vector2 Hole = new(700, 120);

    public IEnumerator Show()
    {
        MsgDispatcher.SendMessage(GlobalEventType.RefreshRuler);
        GuideUI.Table.ClosePowerSlider();
        yield return Wait.Seconds(Pause);
        ToolControl.I.ShowMask(MaskType.Transparent, closeLater: false);
        Host.Scenes.Find("Enviroment")?.Transform.Find("RulerRoot/Ruler")?.Object.Get<ClipPlayer>()?.Play();
        yield return Wait.Seconds(DemonstrationSeconds);
        guide.Say("GuideUI.Ruler");
        PointAtRuler();
        ToolControl.I.CloseMask();
        guide.Listeners.Add(GlobalEventType.ShowRulerGuide, _ => PointAtRuler());
    }

    /// <summary>Also when the player has let go without finding the ball.</summary>
    private void PointAtRuler()
    {
        Vector2 ruler = GuideUI.Table.GetRulerPos();
        guide.Light(ruler, Hole);
        guide.PointAt(ruler, EffectDefine.GuideRuler);
    }
}

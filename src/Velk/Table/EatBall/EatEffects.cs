using GameFramework;

namespace NewVelk;

/// <summary>Shows what happens to the eater where it happened. The places on which the effects stand are used again.</summary>
internal sealed class EatEffects(Transform eater)
{
    private const float Seconds = 5.5f;

    /// <summary>The crumbs of a swallowed ball hang in the air for a moment, and are then drawn into the eater.</summary>
    private const float CrumbsHang = 1.5f, CrumbsFly = 1;

    private readonly Queue<Transform> effectAnchors = [];

    public void ShowEaten(Transform ball)
    {
        Transform anchor = Show(EffectDefine.Posui1, ball.Position, ball.LocalScale);
        Vector3 start = anchor.Position;
        Tween.Value(0, 1, CrumbsFly, way => anchor.Position = Vector3.Lerp(start, eater.Position, way))
            .SetDelay(CrumbsHang).SetEase(Ease.InQuad).Bind(eater.Object);
    }

    public void ShowHurt() => Show(EffectDefine.Posui2, eater.Position, eater.LocalScale);

    /// <param name="point">Where it touches the cushion.</param>
    public void ShowCushionHit(Vector3 point) => Show(EffectDefine.PosuiZJ, point, eater.LocalScale);

    private Transform Show(int effect, Vector3 place, Vector3 size)
    {
        if (!effectAnchors.TryDequeue(out Transform? anchor))
        {
            anchor = new SceneObject("effect").Transform;
            anchor.SetParent(EBLoad.instance!.GetEffectPool());
        }
        (anchor.Position, anchor.LocalScale) = (place, size);
        anchor.Object.Active = true;
        GameModule.Effect.Show(effect, anchor);
        Tween.After(Seconds, () => Release(anchor)).Bind(anchor.Object);
        return anchor;
    }

    private void Release(Transform anchor)
    {
        anchor.Object.Active = false;
        effectAnchors.Enqueue(anchor);
    }
}

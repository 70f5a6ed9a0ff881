using Engine.UI;
using GameFramework;

namespace GMModule;

/// <summary>Shrinks a button while it is pressed. It can also show it mirrored.</summary>
public class ButtonAnimation : Behaviour, IPointerDown, IPointerUp
{
    /// <summary>What changes its size; null for the object itself.</summary>
    public Transform? tweenTarget;

    public float StartScale = 1;

    /// <summary>The size while it is pressed, as a share of the usual one.</summary>
    public float Sacle = 0.95f;

    public float pressedDuration = 0.1f;

    public bool Flip;

    private Vector3 NormalScale => new(Flip ? -StartScale : StartScale, StartScale, StartScale);

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        if (this.IsInteractable() != false) ScaleTo(NormalScale * Sacle);
    }

    public virtual void OnPointerUp(PointerEvent pointer) => ScaleTo(NormalScale);

    private void ScaleTo(Vector3 scale) => (tweenTarget ?? Transform).ScaleTo(scale, pressedDuration).SetEase(Ease.InOutQuad);
}

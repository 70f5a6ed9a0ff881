using Engine.UI;

namespace UlmFramework.UI;

/// <summary>Lets a picture of the design's size cover the whole canvas, from its middle.</summary>
public sealed class BgAdapter : Behaviour
{
    protected override void OnStart()
    {
        if (Object.GetAbove<CanvasScaler>() is not { Transform: LayoutRect canvas } scaler) return;
        Vector2 share = canvas.SizeDelta / scaler.ReferenceSize;
        Transform.LocalScale = new(Math.Max(share.X, share.Y));
        Transform.LocalPosition -= canvas.ToLocal(Transform.Position);
    }
}

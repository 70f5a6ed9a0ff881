using Engine.Rendering;
using Engine.UI;

namespace GameFramework;

/// <summary>Lets the player drag the widget about.</summary>
public sealed class DragBase : Behaviour, IBeginDrag, IDrag
{
    private Camera uiCamera = null!;
    private LayoutRect canvasRect = null!;
    private Vector2 lastLocalPoint;

    protected override void OnWake()
    {
        var module = GameFrameEntry.GetModule<UIModule>();
        (canvasRect, uiCamera) = (module.canvas.Layout, module.UICamera);
    }

    void IBeginDrag.OnBeginDrag(PointerEvent pointer) => lastLocalPoint = PointerOnCanvas();

    void IDrag.OnDrag(PointerEvent pointer)
    {
        Vector2 curLocalPoint = PointerOnCanvas();
        Layout.AnchoredPosition += curLocalPoint - lastLocalPoint;
        lastLocalPoint = curLocalPoint;
    }

    private Vector2 PointerOnCanvas()
    {
        canvasRect.TryToLocal(Game.Input.Pointer, uiCamera, out Vector2 point);
        return point;
    }
}

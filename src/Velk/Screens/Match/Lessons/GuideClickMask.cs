using Engine.UI;

namespace NewVelk.UI.MainMenu;

/// <summary>
/// Takes everything that the pointer does, and hands it on to the topmost of its targets under the pointer, if there is one.
/// </summary>
public sealed class GuideClickMask : Behaviour,
    IPointerClick, IBeginDrag, IDrag, IEndDrag, IPotentialDrag, IPointerDown, IPointerUp
{
    private readonly List<SceneObject> mTarget = [];

    public void AddTarget(SceneObject target)
    {
        if (!mTarget.Contains(target)) mTarget.Add(target);
    }

    public void ClearTarget() => mTarget.Clear();

    public void OnPointerClick(PointerEvent pointer) => PassEvent(pointer, EventKind.Click);

    public void OnBeginDrag(PointerEvent pointer) => PassEvent(pointer, EventKind.BeginDrag);

    public void OnDrag(PointerEvent pointer) => PassEvent(pointer, EventKind.Drag);

    public void OnEndDrag(PointerEvent pointer) => PassEvent(pointer, EventKind.EndDrag);

    public void OnPotentialDrag(PointerEvent pointer) => PassEvent(pointer, EventKind.PotentialDrag);

    public void OnPointerDown(PointerEvent pointer) => PassEvent(pointer, EventKind.Down);

    public void OnPointerUp(PointerEvent pointer) => PassEvent(pointer, EventKind.Up);

    private void PassEvent(PointerEvent pointer, EventKind kind)
    {
        foreach (PointerHit hit in pointer.Hits)
        {
            if (!mTarget.Contains(hit.Object)) continue;
            Game.Events.Send(hit.Object, kind, pointer);
            return;
        }
    }
}

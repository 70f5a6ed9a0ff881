namespace GameFramework;

/// <summary>
/// Tells whoever listens what the player's fingers and keys do, in units of the screen. On a desktop the mouse's first
/// button is the finger. Widgets take nothing away from it: ask <see cref="ClickIsOverUI"/> where that matters.
/// </summary>
public sealed partial class InputManager : Behaviour
{
    /// <summary>How near to its press a release must be to count as a click.</summary>
    public const int MoveStep = 50;

    private const float PinchStep = 50;

    private static readonly PersistentComponent<InputManager> instance = new();

    private readonly List<Key> heldKeys = [];
    private List<MulTouchData> touches = [];
    private Vector2 beginPos, pointer;

    public static InputManager Instance => instance.Value;

    /// <summary>Where the last single touch was.</summary>
    public float MouseX => pointer.X;

    /// <inheritdoc cref="MouseX"/>
    public float MouseY => pointer.Y;

    /// <summary>How many fingers touch the screen; the mouse does not count.</summary>
    public int MulTouchLen { get; private set; }

    protected override void OnFrame()
    {
        if (Game.Device.Platform == DevicePlatform.Phone) FollowTouches(Game.Input.Touches);
        else FollowMouse(Game.Input);
        FollowKeys(Game.Input);
    }

    private void FollowMouse(Engine.Input input)
    {
        Vector2 at = input.Pointer;
        if (input.WasPressed())
        {
            pointer = beginPos = at;
            Tell(touchBegin);
        }
        else if (input.WasReleased())
        {
            pointer = at;
            if (IsClick) Tell(click);
            Tell(touchEnd);
        }
        else if (input.IsDown())
        {
            bool hasMoved = at != pointer;
            pointer = at;
            Tell(hasMoved ? touchMove : touchHold);
        }
        if (input.Wheel != 0) scale?.Invoke(input.Wheel);
    }

    private void FollowTouches(IReadOnlyList<Touch> present)
    {
        if (present.Count == 1) FollowTouch(present[0]);
        else if (present.Count > 1) FollowFingers(present);
        else if (MulTouchLen > 0)
        {
            MulTouchLen = 0;
            mulTouchEnd?.Invoke();
        }
    }

    private void FollowTouch(Touch touch)
    {
        MulTouchLen = 1;
        pointer = touch.Position;
        switch (touch.Phase)
        {
            case TouchPhase.Began:
                beginPos = pointer;
                Tell(touchBegin);
                break;
            case TouchPhase.Ended:
                Tell(touchEnd);
                if (IsClick) Tell(click);
                break;
            default:
                Tell(touch.Phase == TouchPhase.Moved ? touchMove : touchHold);
                break;
        }
    }

    private void FollowFingers(IReadOnlyList<Touch> present)
    {
        List<MulTouchData>? before = MulTouchLen > 1 ? touches : null;
        touches = [];
        bool isMoving = false;
        for (int i = 0; i < present.Count; i++)
        {
            isMoving |= present[i].Phase == TouchPhase.Moved;
            if (present[i].Phase != TouchPhase.Ended) touches.Add(new(i, present[i].Position.X, present[i].Position.Y));
        }
        MulTouchLen = touches.Count;
        if (MulTouchLen < 2) return;
        (isMoving ? mulTouchMove : mulTouchHold)?.Invoke(MulTouchLen, touches);
        if (!isMoving || before == null) return;
        float spread = (Distance(touches) - Distance(before)) / PinchStep;
        if (spread != 0) scale?.Invoke(spread);
    }

    private void FollowKeys(Engine.Input input)
    {
        foreach (TypedKey typed in input.Typed)
        {
            if (typed.Key == Key.None) continue;
            if (!heldKeys.Contains(typed.Key))
            {
                heldKeys.Add(typed.Key);
                keyDown?.Invoke(typed.Key);
            }
            keyHold?.Invoke(heldKeys);
        }
        for (int i = heldKeys.Count - 1; i >= 0; i--)
        {
            Key key = heldKeys[i];
            if (input.IsDown(key)) continue;
            keyUp?.Invoke(key);
            heldKeys.Remove(key);
            if (heldKeys.Count > 0) keyHold?.Invoke(heldKeys);
        }
    }

    private bool IsClick => Vector2.Distance(beginPos, pointer) < MoveStep;

    private void Tell(OnTouchHandle? listeners) => listeners?.Invoke(pointer.X, pointer.Y);

    private static float Distance(List<MulTouchData> fingers) => Vector2.Distance(new(fingers[0].x, fingers[0].y), new(fingers[1].x, fingers[1].y));
}

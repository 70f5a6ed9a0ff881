namespace GameFramework;

// Who is told of what. A listener that is not there may be removed.
public sealed partial class InputManager
{
    private OnTouchHandle? touchBegin, touchHold, touchMove, touchEnd, click;
    private OnTouchDebugHandle? touchDebug;
    private OnMulTouchHandle? mulTouchBegin, mulTouchHold, mulTouchMove;
    private OnMulTouchEndHandle? mulTouchEnd;
    private OnScaleHandle? scale;
    private OnKeyHandle? keyUp, keyDown;
    private OnKeyHoldHandle? keyHold;

    public delegate void OnTouchHandle(float x, float y);

    public delegate void OnTouchDebugHandle();

    /// <param name="touches">Those of this frame; the list may be kept.</param>
    public delegate void OnMulTouchHandle(int count, List<MulTouchData> touches);

    public delegate void OnMulTouchEndHandle();

    /// <param name="value">Positive when fingers spread or the wheel turns up.</param>
    public delegate void OnScaleHandle(float value);

    public delegate void OnKeyHandle(Key key);

    /// <param name="keys">In the order in which they were pressed; it changes with them.</param>
    public delegate void OnKeyHoldHandle(List<Key> keys);

    public static void AddTouchBeginListener(OnTouchHandle listener) => Instance.touchBegin += listener;

    public static void RemoveTouchBeginListener(OnTouchHandle listener) => Instance.touchBegin -= listener;

    /// <summary>Adds one that is told in every frame in which the finger moves.</summary>
    public static void AddTouchMoveListener(OnTouchHandle listener) => Instance.touchMove += listener;

    public static void RemoveTouchMoveListener(OnTouchHandle listener) => Instance.touchMove -= listener;

    /// <summary>Adds one that is told in every frame in which the finger rests.</summary>
    public static void AddTouchHoldListener(OnTouchHandle listener) => Instance.touchHold += listener;

    public static void RemoveTouchHoldListener(OnTouchHandle listener) => Instance.touchHold -= listener;

    public static void AddTouchEndListener(OnTouchHandle listener) => Instance.touchEnd += listener;

    public static void RemoveTouchEndListener(OnTouchHandle listener) => Instance.touchEnd -= listener;

    /// <summary>Adds one that is told of a touch that ends where it began, or nearly: see <see cref="MoveStep"/>.</summary>
    public static void AddClickListener(OnTouchHandle listener) => Instance.click += listener;

    public static void RemoveClickListener(OnTouchHandle listener) => Instance.click -= listener;

    /// <summary>Nothing tells these.</summary>
    public static void AddTouchDebugListener(OnTouchDebugHandle listener) => Instance.touchDebug += listener;

    public static void RemoveTouchDebugListener(OnTouchDebugHandle listener) => Instance.touchDebug -= listener;

    /// <inheritdoc cref="AddTouchDebugListener"/>
    public static void AddMulTouchBeginListener(OnMulTouchHandle listener) => Instance.mulTouchBegin += listener;

    public static void RemoveMulTouchBeginListener(OnMulTouchHandle listener) => Instance.mulTouchBegin -= listener;

    public static void AddMulTouchMoveListener(OnMulTouchHandle listener) => Instance.mulTouchMove += listener;

    public static void RemoveMulTouchMoveListener(OnMulTouchHandle listener) => Instance.mulTouchMove -= listener;

    public static void AddMulTouchHoldListener(OnMulTouchHandle listener) => Instance.mulTouchHold += listener;

    public static void RemoveMulTouchHoldListener(OnMulTouchHandle listener) => Instance.mulTouchHold -= listener;

    /// <summary>Adds one that is told when the last finger leaves the screen, also after a single touch.</summary>
    public static void AddMulTouchEndListener(OnMulTouchEndHandle listener) => Instance.mulTouchEnd += listener;

    public static void RemoveMulTouchEndListener(OnMulTouchEndHandle listener) => Instance.mulTouchEnd -= listener;

    public static void AddScaleListener(OnScaleHandle listener) => Instance.scale += listener;

    public static void RemoveScaleListener(OnScaleHandle listener) => Instance.scale -= listener;

    public static void AddKeyDownListener(OnKeyHandle listener) => Instance.keyDown += listener;

    public static void RemoveKeyDownListener(OnKeyHandle listener) => Instance.keyDown -= listener;

    /// <summary>Adds one that is told of the keys that are down whenever one is struck, repeats itself or is released.</summary>
    public static void AddKeyHoldListener(OnKeyHoldHandle listener) => Instance.keyHold += listener;

    public static void RemoveKeyHoldListener(OnKeyHoldHandle listener) => Instance.keyHold -= listener;

    public static void AddKeyUpListener(OnKeyHandle listener) => Instance.keyUp += listener;

    public static void RemoveKeyUpListener(OnKeyHandle listener) => Instance.keyUp -= listener;

    /// <summary>Drops every listener.</summary>
    public static void Shutdown()
    {
        InputManager all = Instance;
        (all.touchBegin, all.touchHold, all.touchMove, all.touchEnd, all.click, all.touchDebug) = (null, null, null, null, null, null);
        (all.mulTouchBegin, all.mulTouchHold, all.mulTouchMove, all.mulTouchEnd) = (null, null, null, null);
        (all.scale, all.keyUp, all.keyDown, all.keyHold) = (null, null, null, null);
    }
}

using Engine.Animation;
using Engine.UI;
using NewVelk;

namespace GameFramework;

/// <summary>
/// How every button of the game answers the finger: its face goes down towards its shadow and springs back, and it clicks. Switched off it
/// fades and throws no shadow. All of it takes real time, so that buttons also work while the game stands still.
/// </summary>
public sealed class ButtonFeel : Behaviour
{
    private const float PressSeconds = 0.06f, ReleaseSeconds = 0.14f, PressedSize = 0.95f, PressedDepth = 5;
    private const float OffAlpha = 0.45f;
    private const float SecondsBeforeBreath = 3, BreathSeconds = 1.6f, BreathSize = 0.03f;

    private Selectable? widget;
    private float pressed, depth, untouched;
    private bool goesDown, isOff;

    /// <summary>What moves, with all that stands on it.</summary>
    public LayoutRect? Face { get; set; }

    /// <summary>What stays on the ground.</summary>
    public Graphic? Shadow { get; set; }

    /// <summary>A lock that shakes when somebody taps the button although it is locked.</summary>
    public ClipPlayer? Lock { get; set; }

    /// <summary>Whether it breathes when nobody has touched it for a while: for the one button that the player is to press.</summary>
    public bool Breathes { get; set; }

    /// <summary>What a click sounds like; 0 for a silent one.</summary>
    public int Sound { get; set; } = AudioDefine.Click;

    protected override void OnWake()
    {
        widget = Get<Selectable>();
        (widget as Button)?.Clicked.Add(Answer);
    }

    protected override void OnEnable() => untouched = 0;

    protected override void OnFrame()
    {
        if (Face is not { Object.IsDestroyed: false } || widget is not { } button) return;
        WidgetState state = button.State;
        if (isOff != (state == WidgetState.Disabled)) SwitchOff(!isOff);
        // The shortest tap is seen too: what went down a little goes all the way.
        goesDown = state == WidgetState.Pressed || goesDown && pressed < 1;
        pressed = Math.Clamp(pressed + Game.Clock.RealDelta / (goesDown ? PressSeconds : -ReleaseSeconds), 0, 1);
        untouched = goesDown || isOff ? 0 : untouched + Game.Clock.RealDelta;
        Show(goesDown ? Ease.InOutQuad.At(pressed) : 1 - Ease.OutBack.At(1 - pressed));
    }

    private void Show(float share)
    {
        float breath = Breathes ? MathF.Max(0, untouched - SecondsBeforeBreath) / BreathSeconds : 0;
        float size = 1 - (1 - PressedSize) * share + BreathSize * (1 - MathF.Cos(breath * MathF.Tau)) / 2;
        if (size != Face!.LocalScale.X)
        {
            Face.LocalScale = new(size, size, 1);
            if (Shadow.Exists()) Shadow.Transform.LocalScale = Face.LocalScale;
        }
        float wanted = PressedDepth * share;
        if (wanted != depth) Face.AnchoredPosition -= new Vector2(0, wanted - depth);
        depth = wanted;
    }

    private void SwitchOff(bool off)
    {
        isOff = off;
        Face!.Object.GetOrAdd<CanvasGroup>().Alpha = off ? OffAlpha : 1;
        if (Shadow.Exists()) Shadow.Enabled = !off;
    }

    private void Answer()
    {
        if (Sound != 0) AudioControl.I.Play(Sound);
        if (Lock is { IsActive: true }) Lock.Play();
    }
}

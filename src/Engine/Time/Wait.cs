
namespace Engine;

/// <summary>
/// Something a routine or a task pauses for: <c>yield return Wait.Seconds(2)</c> or <c>await Wait.Seconds(2)</c>.
/// A routine may also yield null (the next frame), another routine, a task, or any enumerator, which then runs to its end first.
/// </summary>
public abstract class Wait
{
    /// <summary>The next frame.</summary>
    public static readonly Wait Frame = new FrameWait();

    /// <summary>The end of this frame, after drawing.</summary>
    public static readonly Wait EndOfFrame = new FrameWait();

    /// <summary>Game seconds; they stand still while the time scale is 0. Even 0 seconds last until the next frame.</summary>
    public static Wait Seconds(float seconds) => new GameSeconds(Host.Clock.Now + seconds);

    public static Wait RealSeconds(float seconds) => new RealTime(Host.Clock.RealNow + seconds);

    /// <summary>Until the condition holds, asked once a frame.</summary>
    public static Wait Until(Func<bool> condition) => new Condition(condition);

    internal abstract bool IsOver(Clock clock);

    public FrameAwaiter GetAwaiter() => new(this);

    private sealed class FrameWait : Wait
    {
        internal override bool IsOver(Clock clock) => true;
    }

    private sealed class GameSeconds(double end) : Wait
    {
        internal override bool IsOver(Clock clock) => clock.Now >= end;
    }

    private sealed class RealTime(double end) : Wait
    {
        internal override bool IsOver(Clock clock) => clock.RealNow >= end;
    }

    private sealed class Condition(Func<bool> condition) : Wait
    {
        internal override bool IsOver(Clock clock) => condition();
    }
}

namespace Velk.Sdk;

/// <summary>Five quick taps at the upper or lower edge of the screen, by which testers open their tools.</summary>
internal sealed class TestModeGesture
{
    private const float EdgeHeight = 100;
    private const int Taps = 5;
    private const double Seconds = 1;

    private double end;
    private int count;

    /// <summary>Whether the last tap is made in this frame. One between the edges begins the count anew.</summary>
    public bool IsMade(GameHost game)
    {
        double now = game.Clock.RealNow;
        if (now >= end) (end, count) = (now + Seconds, 0);
        if (game.Input.Touches is not [{ Phase: TouchPhase.Began, Position.Y: > 0 and var height }, ..]) return false;
        if (height > EdgeHeight && height < game.Screen.Height - EdgeHeight)
        {
            count = 0;
            return false;
        }
        if (count++ == 0) end = now + Seconds;
        if (count < Taps) return false;
        count = 0;
        return true;
    }
}

namespace Engine.Desktop;

/// <summary>
/// Turns the measured time of a frame into the time that it will be seen for: whole periods of the display where it comes near
/// them. So motion is even although the computer's timing is not. What is rounded away comes back in later frames.
/// </summary>
internal sealed class FramePacer
{
    private double owed;

    /// <summary>Seconds from one picture of the display to the next.</summary>
    public double Period { get; set; } = 1 / 60.0;

    /// <param name="elapsed">Seconds since the last frame.</param>
    public float Next(double elapsed)
    {
        owed += elapsed;
        double even = Math.Round(owed / Period) * Period;
        double given = even > 0 && Math.Abs(owed - even) < Period * 0.3 ? even : Math.Max(owed, 0);
        owed -= given;
        return (float)given;
    }

    /// <summary>How many periods a frame lasts at the rate that the game asks for.</summary>
    public int Periods(int framesPerSecond) => Math.Max(1, (int)Math.Round(1 / Period / Math.Max(framesPerSecond, 1)));
}

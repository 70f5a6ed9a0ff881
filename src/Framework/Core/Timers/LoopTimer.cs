namespace GameFramework;

/// <summary>A timer that calls back after every step; what lies beyond the step is dropped.</summary>
internal sealed class LoopTimer(int id, float step, bool useGamePause, bool useTimeScale, Action<float> onStep)
{
    public int Id => id;

    public bool IsPaused { get; set; }

    /// <summary>Seconds of the present step.</summary>
    public float Elapsed { get; private set; }

    public float TotalTime { get; private set; }

    public void Advance(float elapse, float realElapse)
    {
        if (IsPaused || !useTimeScale && realElapse > TimeModule.LongestRealFrame) return;
        float passed = useTimeScale ? elapse : realElapse;
        Elapsed += passed;
        TotalTime += passed;
    }

    public void Check()
    {
        if (Elapsed >= step) End(step);
    }

    /// <summary>The game pauses: a timer that cares reports the part of its step and begins it anew.</summary>
    public void PauseGame()
    {
        if (useGamePause) End(Elapsed);
    }

    public void Reset(bool resetTotal)
    {
        Elapsed = 0;
        if (resetTotal) TotalTime = 0;
    }

    private void End(float passed)
    {
        Elapsed = 0;
        onStep(passed);
    }
}

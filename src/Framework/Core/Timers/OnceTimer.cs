namespace GameFramework;

/// <summary>A timer on the time of frames, which ends after its duration or begins anew.</summary>
internal sealed class OnceTimer(int id, float duration, bool useTimeScale, bool repeat, Action? onComplete, Action<float>? onTick = null)
{
    private float elapsed;

    public int Id => id;

    public bool IsComplete { get; private set; }

    public void Advance(Clock clock)
    {
        if (IsComplete || !useTimeScale && clock.RealDelta > TimeModule.LongestRealFrame) return;
        elapsed += useTimeScale ? clock.Delta : clock.RealDelta;
        onTick?.Invoke(elapsed);
        if (elapsed < duration) return;
        if (repeat) elapsed -= duration;
        else IsComplete = true;
        onComplete?.Invoke();
    }
}

using GameFramework;

namespace Velk.Sdk;

/// <summary>
/// Counts how long something is really played, and tells it in steps of half a minute; also what is left when it pauses or
/// stops. Its owner updates it once a frame. A frame of more than a second was no play.
/// </summary>
/// <param name="onStep">Told the whole seconds of the step, and of all since the start.</param>
public sealed class Timer(Action<int, int> onStep)
{
    private const float StepSeconds = 30;
    private const float LongestFrame = 1;

    private float total, step;
    private bool isStarted, isPaused;

    public int TotalTime => (int)total;

    public int StepTime => (int)step;

    public void Start()
    {
        Reset();
        (isStarted, isPaused) = (true, false);
    }

    public void Update()
    {
        float seconds = Host.Clock.RealDelta;
        if (!isStarted || isPaused || seconds > LongestFrame) return;
        total += seconds;
        step += seconds;
        if (step >= StepSeconds) RunStep();
    }

    public void Pause()
    {
        if (!isStarted) return;
        isPaused = true;
        RunStep();
    }

    public void Continue()
    {
        if (isStarted) isPaused = false;
    }

    public void Stop()
    {
        if (!isStarted) return;
        RunStep();
        (isStarted, isPaused, total) = (false, false, 0);
    }

    public void Reset() => total = step = 0;

    public void RunStep()
    {
        int seconds = StepTime;
        step = 0;
        if (seconds == 0) CLog.Warning("上报：计时器步长为0，不触发回调");
        else onStep(seconds, TotalTime);
    }
}

using System.Diagnostics;

namespace Packer;

/// <summary>How long the steps of a run take, so that a slow one is seen.</summary>
internal sealed class StepTimes
{
    private readonly Stopwatch clock = Stopwatch.StartNew();
    private readonly List<string> steps = [];

    public void End(string step)
    {
        steps.Add($"{step} {clock.Elapsed.TotalSeconds:0.0} s");
        clock.Restart();
    }

    public override string ToString() => string.Join(", ", steps);
}

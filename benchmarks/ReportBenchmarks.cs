using BenchmarkDotNet.Attributes;
using Engine;
using GameFramework;
using Velk.Sdk;

namespace Benchmarks;

/// <summary>What reports on how the game is played cost the frame in which they are sent.</summary>
[MinColumn, MemoryDiagnoser]
public class ReportBenchmarks
{
    private readonly string folder = Directory.CreateTempSubdirectory("events-").FullName;
    private EventFile events = null!;
    private GameHost game = null!;

    [GlobalSetup]
    public void Start()
    {
        events = new(Path.Combine(folder, "events.log"));
        game = new();
        AndroidClass.Sdk = new DesktopSdk { Events = events };
        CLog.SetIsShowLog(false);
    }

    [GlobalCleanup]
    public void End()
    {
        game.Dispose();
        events.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Benchmark(Description = "Send an event (at most 20 us)")]
    public void Send()
    {
        game_foul record = ReportManager.Instance.GetNewReportJsonData<game_foul>();
        (record.mode_level, record.mode_level_error, record._duration, record.mode_level_name) = (12, 1003, 75, "打球");
        ReportManager.Instance.NewReportCustomize(record);
    }
}

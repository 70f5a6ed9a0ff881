using System.Diagnostics;
using BenchmarkDotNet.Columns;
using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Diagnosers;
using BenchmarkDotNet.Exporters;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Loggers;
using BenchmarkDotNet.Reports;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.Emit;

// The frame rate is measured on whole frames: "drawing", "map" and "box" alone, or before all others. So is the "memory", in a
// process of its own: what those leave behind does not count.
if (args is [] or ["drawing"]) Benchmarks.DrawingBenchmarks.Run();
if (args is [] or ["map"]) Benchmarks.MapBenchmarks.Run();
if (args is [] or ["box"]) Benchmarks.BoxBenchmarks.Run();
if (args is []) Process.Start("dotnet", [typeof(Benchmarks.MemoryBenchmarks).Assembly.Location, "memory"]).WaitForExit();
if (args is ["memory"]) Benchmarks.MemoryBenchmarks.Run();
if (args is ["drawing" or "map" or "box" or "memory"]) return;

// In this process and with few rounds: all figures within a minute. "--filter '*Template*'" takes some of them.
IConfig quick = ManualConfig.CreateEmpty()
    .AddJob(Job.ShortRun.WithToolchain(InProcessEmitToolchain.Instance))
    .AddDiagnoser(MemoryDiagnoser.Default)
    .AddColumnProvider(DefaultColumnProviders.Instance)
    .WithArtifactsPath(Path.Combine(Path.GetTempPath(), "benchmarks"));
foreach (Summary summary in BenchmarkSwitcher.FromAssembly(typeof(Benchmarks.UiBenchmarks).Assembly).Run(args.Length > 0 ? args : ["--filter", "*"], quick))
    MarkdownExporter.Console.ExportToLog(summary, ConsoleLogger.Default);

using BenchmarkDotNet.Attributes;
using Engine;
using GameFramework;
using Velk.Sdk;

namespace Benchmarks;

/// <summary>What the framework must do within a frame or two. The fastest run counts when the machine is busy.</summary>
[MinColumn]
public class FrameworkBenchmarks
{
    private readonly Model model = new();
    private readonly string[] texts = [new('a', 1_000_000), new('b', 1_000_000)];
    private GameHost game = null!;
    private int saves;

    [GlobalSetup]
    public void Start()
    {
        game = new();
        GamePath.Instance.FindMineGamePath();
        AppUserManager.Instance.LoginProcedure = new Login();
    }

    [GlobalCleanup]
    public void End() => game.Dispose();

    [Benchmark(Description = "Save 1 MB of a model (at most 25 ms)")]
    public void Save() => model.SaveLocalData(texts[saves++ % 2]);

    private sealed class Model : DataManagerBase
    {
        public override void OnInit() { }
        public override void OnSave() { }
        public override void OnRelease() { }
    }

    private sealed class Login : ILoginProcedure
    {
        public override void Init(string baseUrl, string appVersion) { }

        public override void loginCallback(int code, string userData) { }
    }
}

using System.Text;
using BenchmarkDotNet.Attributes;
using Engine;
using Engine.UI;
using GameFramework;
using NewVelk;
using Velk.Tests.Framework;

namespace Benchmarks;

/// <summary>What the player waits for when a screen opens, and when the game starts.</summary>
[MinColumn]
public class ResourceBenchmarks
{
    private readonly PackedContent content = new();
    private GameHost screens = null!, tables = null!;
    private Transform screen = null!;

    [GlobalSetup]
    public void Start()
    {
        screens = new(new GameSettings { ContentFolder = content.Folder });
        content.AddAtlas("Icons", 1024, "star", "moon");
        var text = new StringBuilder("<rect stretch='all'>");
        for (int i = 0; i < 50; i++)
            text.Append($"<button name='Row{i}' sprite='Icons/star' at='0 {i * 90}' size='900 80'><label text='Row {i}' fontSize='44' anchor='left' at='200 0' size='400 60'/>")
                .Append("<image sprite='Icons/star' anchor='right' at='-40 0'/><image name='Light' sprite='Icons/moon' stretch='all' margin='4'/></button>");
        content.AddTemplate("Prefabs/Rows", text.Append("</rect>").ToString(), "UIAtlas/Icons.spriteatlas");
        content.Ship();
        Prepare(screens);
        screen = new SceneObject("canvas", layout: true).Add<Canvas>().Transform;

        tables = new();
        AppSetting.IsReleaseAB = true;
        Prepare(tables);
        bool isThere = false;
        ResLoadHelper.LoadAssetNow("data/config", info => isThere = (ConfigRead.configRes = info).mainObject != null);
        PlayUntil(tables, () => isThere);
    }

    [GlobalCleanup]
    public void End()
    {
        screens.Dispose();
        tables.Dispose();
        content.Dispose();
    }

    [IterationSetup]
    public void CloseBundles()
    {
        screens.Enter();
        foreach (Transform built in screen.Children.ToArray()) built.Object.DestroyNow();
        BundleManager.Instance.UnloadAllAssetBundlesExcept([]);
    }

    [Benchmark(Description = "Load and show a template of 200 objects with its atlas (at most 30 ms)")]
    public int ShowTemplate()
    {
        screens.Enter();
        SceneObject? built = null;
        LoadHelper.LoadPrefab("Rows", (_, rows) => built = rows);
        PlayUntil(screens, () => built != null);
        built!.Transform.SetParent(screen, keepWorldPose: false);
        screens.Step();
        // The window copies every picture that is drawn.
        return screens.Painter.Paint().Views.SelectMany(view => view.Calls).Sum(call => call.Texture?.Pixels.Length ?? 0);
    }

    [Benchmark(Description = "Read all tables and texts of the game (at most 150 ms)")]
    public int ReadTables()
    {
        tables.Enter();
        return ConfigRead.readConfigByEngineJson<LanguageConfig>().Count + ConfigRead.readConfigByEngineJson<StageMapConfig>().Count
            + ConfigRead.readConfigByEngineJson<EBMapConfig>().Count + ConfigRead.readConfigByEngineJson<EightBallLevelConfig>().Count
            + ConfigRead.readConfigByEngineJson<BallTableConfig>().Count + ConfigRead.readConfigByEngineJson<CueConfig>().Count
            + ConfigRead.readConfigByEngineJson<PrefabConfig>().Count + ConfigRead.readConfigByEngineJson<AudioConfig>().Count
            + ConfigRead.readConfigByEngineJson<EffectConfig>().Count + ConfigRead.readConfigByEngineJson<AILevelInformationConfig>().Count;
    }

    private static void Prepare(GameHost game)
    {
        game.Enter();
        AppSetting.MineGameName = PackedContent.Game;
        bool isReady = false;
        GameFrameEntry.Initialize(GameFrameEntry.GetModule<VersionMondule>(), () =>
            GameFrameEntry.Initialize(GameFrameEntry.GetModule<AssetbundleModule>(), () => isReady = true));
        PlayUntil(game, () => isReady);
    }

    private static void PlayUntil(GameHost game, Func<bool> isDone)
    {
        for (int i = 0; i < 1000 && !isDone(); i++) game.Step();
        if (!isDone()) throw new InvalidOperationException("It does not come to an end.");
    }
}

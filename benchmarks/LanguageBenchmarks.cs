using BenchmarkDotNet.Attributes;
using Engine;
using Engine.Desktop.Text;
using Engine.UI;
using GameFramework;
using NewVelk;
using Velk.Tests.Framework;

namespace Benchmarks;

/// <summary>The frame in which the language changes under a screen with more texts than any of ours has.</summary>
[MinColumn]
public class LanguageBenchmarks
{
    private const int TextCount = 150;

    private Typesetter typesetter = null!;
    private GameHost game = null!;

    [IterationSetup]
    public void Open()
    {
        typesetter = new();
        game = new(FirstScene.Settings with { Typesetter = typesetter });
        (AppSetting.MineGameName, AppSetting.IsReleaseAB) = (PackedContent.Game, true);
        Initialize<VersionMondule>();
        Initialize<AssetbundleModule>();
        Initialize<ResourcesModule>();
        Task<SceneObject?> canvas = GameFrameEntry.GetModule<AssetbundleModule>().LoadPrefab("UI/UICanvas");
        while (!canvas.IsCompleted) game.Step();
        Initialize<UIModule>();
        Initialize<LangModule>();
        ResLoadHelper.LoadAssetNow("data/config", static info => ConfigRead.configRes = info);
        while (ConfigRead.configRes == null) game.Step();
        ConfigRead.IsUserJsonUtility = true;
        GameFrameEntry.GetModule<LangModule>().SetLocalLangLibrary((LocalELangLibrary)(-1), ELangType.EN);

        LayoutRect root = GameFrameEntry.GetModule<UIModule>().UIRoot;
        foreach (LanguageConfig text in ConfigRead.readConfigByEngineJson<LanguageConfig>().Values.Where(static text => !text.id.StartsWith("Level_")).Take(TextCount))
        {
            var label = new SceneObject(text.id, root, layout: true).Add<Label>();
            (label.Size, label.Layout.SizeDelta) = (44, new(700, 200));
            label.Add<UILangText>().Key = text.id;
        }
        Draw();
    }

    [IterationCleanup]
    public void Close()
    {
        game.Dispose();
        typesetter.Dispose();
    }

    [Benchmark(Description = "Change 150 texts to Japanese (at most 50 ms)")]
    public int Change()
    {
        game.Enter();
        GameFrameEntry.GetModule<LangModule>().LangType = ELangType.JA;
        return Draw();
    }

    private int Draw()
    {
        game.Step();
        return game.Painter.Paint().Views.Sum(static view => view.Calls.Count);
    }

    private void Initialize<T>() where T : GameFrameModule
    {
        bool isReady = false;
        GameFrameEntry.Initialize(GameFrameEntry.GetModule<T>(), () => isReady = true);
        for (int i = 0; i < 1000 && !isReady; i++) game.Step();
    }
}

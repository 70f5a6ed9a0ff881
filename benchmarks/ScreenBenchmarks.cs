using System.Text;
using BenchmarkDotNet.Attributes;
using Engine;
using Engine.UI;
using GameFramework;
using NewVelk;
using Velk.Tests.Framework;

namespace Benchmarks;

/// <summary>What a screen costs from the call that shows it until the player sees it, with all its frames.</summary>
[MinColumn]
public class ScreenBenchmarks
{
    private readonly PackedContent content = new();
    private GameHost game = null!;

    private static UIModule UI => GameFrameEntry.GetModule<UIModule>();

    [GlobalSetup]
    public void Start()
    {
        content.AddGame();
        var rows = new StringBuilder("<rect stretch='all'>");
        for (int i = 0; i < 50; i++)
            rows.Append($"<button outlet='Row{i}' sprite='ui/plate' at='0 {i * 90}' size='900 80'><label outlet='Name{i}' text='Row {i}' fontSize='44' size='400 60'/>")
                .Append($"<image outlet='Light{i}' sprite='ui/badge'/><image sprite='ui/coin'/></button>");
        content.AddTemplate("UI/Benchmarks/RowsUI", rows.Append("</rect>").ToString(), "UIAtlas/ui.spriteatlas");
        content.Ship();
        game = new(new GameSettings
        {
            ContentFolder = content.Folder, Layers = GameLayers.Names, SortingLayers = GameSortingLayers.Names, Vocabulary = GameWords.Vocabulary,
        });
        AppSetting.MineGameName = PackedContent.Game;
        UpdateManager.AddHandle(() => GameFrameEntry.Update(game.Clock.Delta, game.Clock.RealDelta));
        bool isReady = false;
        GameFrameEntry.Initialize(GameFrameEntry.GetModule<VersionMondule>(), () =>
            GameFrameEntry.Initialize(GameFrameEntry.GetModule<AssetbundleModule>(), () =>
                GameFrameEntry.GetModule<AssetbundleModule>().SynLoadPrefab("UI/UICanvas", _ =>
                {
                    GameFrameEntry.Start();
                    GameFrameEntry.Initialize(UI, () => isReady = true);
                })));
        while (!isReady) game.Step();
    }

    [GlobalCleanup]
    public void End()
    {
        game.Dispose();
        content.Dispose();
    }

    [IterationCleanup]
    public void Close()
    {
        game.Enter();
        UI.CloseAllNow();
        game.Step();
    }

    [Benchmark(Description = "Show a screen of 200 objects (at most 20 ms)")]
    public int Show()
    {
        game.Enter();
        var screen = UI.Show<RowsUI>();
        while (!screen.gameObject.Exists() && UI.GetUI<RowsUI>() != null) game.Step();
        return game.Painter.Paint().Views.Count;
    }

    public sealed class RowsUI : BaseUI
    {
        private readonly List<Button> rows = [];

        protected override void InitializeComponent()
        {
            for (int i = 0; i < 50; i++) rows.Add(Get<Button>($"Row{i}"));
        }

        protected override void OnBound()
        {
            foreach (Button row in rows) row.AddClick(CloseSelf);
        }
    }
}

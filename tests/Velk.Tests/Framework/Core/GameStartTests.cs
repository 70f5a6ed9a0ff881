using GameFramework;

namespace Velk.Tests.Framework;

/// <summary>How a game of the framework starts, and how it ends.</summary>
public sealed class GameStartTests : ContentTest
{
    private readonly List<string> heard = [];

    [Fact]
    public void The_game_s_parts_are_called_in_order()
    {
        MyGame game = Start();
        Assert.Equal(["patch", "config", "layers", "settings", "procedures", "controls", "start"], game.Calls);
        Assert.Equal([PackedContent.Game, "en-US"], new[] { AppSetting.MineGameName, System.Globalization.CultureInfo.CurrentCulture.Name });

        int ticked = 0;
        GameFrameEntry.GetModule<TimeModule>().AddEngineTimer(0.05f, true, () => ticked++);
        Play(10);
        Assert.Equal(1, ticked);
    }

    [Fact]
    public void Without_a_game_nothing_starts()
    {
        new SceneObject("Main").Add<GameStartEntry>();
        Play(5);
        Assert.EndsWith("游戏启动失败，缺少游戏启动入口脚本", Assert.Single(Log));
        Assert.Empty(GameFrameEntry.GetAllModule());
    }

    [Fact]
    public void Lost_focus_pauses_and_saves_only_what_was_entered()
    {
        Start();
        CLog.SetIsShowLog(true);
        MsgDispatcher.AddEventListener(GlobalEventType.GamePause, args => heard.Add($"pause {args[0]}"));
        LoseFocus();
        Assert.Empty(heard);
        GameStartEntry.EnterGame = true;
        LoseFocus();
        Assert.Equal(["pause True", "saved", "pause False"], heard);
        heard.Clear();
        GlobalData.IsLookVideo = true;
        LoseFocus();
        Assert.Equal(["saved"], heard);

        void LoseFocus()
        {
            Log.Clear();
            Game.SetFocus(false);
            if (Log.Exists(static line => line.EndsWith("数据存储完成"))) heard.Add("saved");
            Game.SetFocus(true);
        }
    }

    [Fact]
    public void After_its_exit_nothing_of_the_game_runs()
    {
        MyGame game = Start();
        GameStartEntry.EnterGame = true;
        MsgDispatcher.AddEventListener(GlobalEventType.ExitGame, _ => heard.Add("exit"));
        MsgDispatcher.SendMessage(GlobalEventType.ExitGame);
        heard.Clear();
        Play(2);
        MsgDispatcher.SendMessage(GlobalEventType.ExitGame);
        Assert.Empty(heard);
        Assert.False(game.Exists() || GameStartEntry.EnterGame);
    }

    private MyGame Start()
    {
        Content.AddGame();
        Content.Ship();
        GameFrameWorkMono.Init();
        var canvas = new SceneObject("Canvas", layout: true) { Tag = "GFUICanvas" };
        new SceneObject("UICamera", canvas.Transform).Add<Engine.Rendering.Camera>();
        var home = new SceneObject("Main", active: false);
        MyGame game = home.Add<MyGame>();
        home.Add<GameStartEntry>().AppName = PackedContent.Game;
        home.Active = true;
        for (int i = 0; i < 100 && !game.Calls.Contains("start"); i++) Play(1);
        Assert.True(game.Calls.Contains("start"), string.Join("\n", Log));
        return game;
    }

    private sealed class MyGame : IGameStart
    {
        public List<string> Calls { get; } = [];

        public override void InitPatchManager()
        {
            Calls.Add("patch");
            LoadingUIShow();
        }

        public override void InitConfig(ResourcesInfo config)
        {
            Calls.Add(config.MyAssetBundle == null ? "no config" : "config");
            InitConfigOver();
        }

        public override void SetLayerCollisionMatrix() => Calls.Add("layers");

        public override void MnieGameProjectSetting() => Calls.Add("settings");

        public override void RegisterProcedure() => Calls.Add("procedures");

        public override void RegisterLogicCtr() => Calls.Add("controls");

        public override void StartGame() => Calls.Add("start");
    }
}

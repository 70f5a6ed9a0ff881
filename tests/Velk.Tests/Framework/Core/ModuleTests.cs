using GameFramework;
using GameFramework.Samples;
using Velk.Sdk;

namespace Velk.Tests.Framework;

public sealed class ModuleTests : GameTest
{
    private static List<string> Told => TellingModule.Told.Value;

    [Fact]
    public void Modules_live_by_their_priority()
    {
        GameFrameEntry.GetModule<MiddleModule>();
        HighModule high = GameFrameEntry.GetModule<HighModule>();
        GameFrameEntry.GetModule<SecondMiddleModule>();
        LowModule low = GameFrameEntry.GetModule<LowModule>();
        Assert.Same(high, GameFrameEntry.GetModule<HighModule>());
        Assert.Single(Log, line => line.EndsWith("创建模块===HighModule"));
        Assert.Equal(["HighModule", "MiddleModule", "SecondMiddleModule", "LowModule"], GameFrameEntry.GetAllModule().Select(module => module.GetType().Name));

        GameFrameEntry.Update(1, 2);
        Assert.Empty(Told);
        int done = 0;
        GameFrameEntry.Initialize(high, () => done++, "a", 1);
        GameFrameEntry.Initialize(low, null);
        Assert.Equal(1, done);
        GameFrameEntry.Start();
        GameFrameEntry.Update(0.5f, 1);
        GameFrameEntry.LateUpdate();
        Log.Clear();
        GameFrameEntry.disposableActions += () => Told.Add("disposed");
        GameFrameEntry.Shutdown();
        GameFrameEntry.Update(1, 2);
        Assert.Equal(
        [
            "HighModule init a 1", "LowModule init ",
            "HighModule start", "MiddleModule start", "SecondMiddleModule start", "LowModule start",
            "HighModule update 0.5 1", "MiddleModule update 0.5 1", "SecondMiddleModule update 0.5 1", "LowModule update 0.5 1",
            "HighModule late", "MiddleModule late", "SecondMiddleModule late", "LowModule late",
            "LowModule shutdown", "HighModule shutdown", "disposed",
        ], Told);
        Assert.Equal(["SecondMiddleModule模块没有初始化，不进行Shutdown操作", "MiddleModule模块没有初始化，不进行Shutdown操作"], Log);
        Assert.Null(GameFrameEntry.HaveModule<HighModule>());
    }

    [Fact]
    public void Only_modules_of_the_framework_can_be_had()
    {
        string Error<T>() where T : GameFrameModule => Assert.Throws<Exception>(() => GameFrameEntry.GetModule<T>()).Message;
        Assert.Equal("You must get a Game Framework module, but 'Velk.Tests.Framework.StrangeModule' is not.", Error<StrangeModule>());
        Assert.Equal("Can not find Game Framework module type 'GameFramework.Samples.Nested'.", Error<Home.Nested>());
        Assert.Equal("Can not create module 'GameFramework.Samples.AbstractModule'.", Error<AbstractModule>());
        Assert.Empty(GameFrameEntry.GetAllModule());
    }

    [Fact]
    public void One_module_can_be_shut_down_alone()
    {
        GameFrameEntry.Initialize(GameFrameEntry.GetModule<LowModule>(), null);
        GameFrameEntry.ShutdownModule<LowModule>();
        GameFrameEntry.ShutdownModule<LowModule>();
        Assert.Equal(["LowModule init ", "LowModule shutdown"], Told);
    }

    [Fact]
    public void After_a_pause_the_game_runs_as_fast_as_before()
    {
        GameFrameWorkMono.Init();
        Game.Clock.Scale = 2;
        GameFrameEntry.PauseGame(true, setTimeScale: true);
        GameFrameEntry.PauseGame(true, setTimeScale: true);
        Assert.Equal((0f, true), (Game.Clock.Scale, GameFrameEntry.IsPauseGame));
        GameFrameEntry.PauseGame(false, setTimeScale: true);
        Assert.Equal((2f, false), (Game.Clock.Scale, GameFrameEntry.IsPauseGame));
        GameFrameEntry.PauseGame(true, setTimeScale: false);
        Assert.Equal((2f, true), (Game.Clock.Scale, GameFrameEntry.IsPauseGame));
    }

    [Theory]
    [InlineData(true, "开启日志")]
    [InlineData(false, "关闭日志")]
    public void A_game_starts_with_the_common_settings(bool isDebug, string line)
    {
        SDKToolManager.Instance.IsDebugVer = isDebug;
        Game.Screen.Dpi = 0;
        GameFrameEntry.CommonSettings();
        Assert.Equal((60, true, 96f, isDebug), (Game.Screen.FrameRate, Game.Screen.StaysAwake, Utility.Converter.ScreenDpi, CLog.IsShowLog));
        Assert.Equal(line, Log[^1]);
    }

    [Fact]
    public void Every_way_out_leads_through_the_switch_scene()
    {
        var seen = new List<string>();
        MsgDispatcher.AddEventListener(GlobalEventType.ReadyExitGame, _ => seen.Add("ready"));
        Game.Scenes.Register("GameFrameworkLoad", () =>
            seen.Add($"app {GlobalData.MineAppName}, {(GameFrameEntry.IsGoGameMenu ? "to menu" : "to game")}, menu {GameFrameEntry.GameMenuSceneName}"));
        Action[] ways =
        [
            () => GameFrameEntry.StartGame("snooker", "Menu"),
            () => GameFrameEntry.StartOtherEngineGame(1, "chess"),
            () => GameFrameEntry.StartOtherEngineGame(2, "chess"),
            GameFrameEntry.BackToGameGameMenu,
        ];
        foreach (Action leave in ways)
        {
            leave();
            for (int i = 0; i < 60; i++) Game.Step();
        }
        Assert.Equal(["ready", "app snooker, to game, menu Menu", "ready", "app -1, to game, menu Menu", "ready", "app 0, to menu, menu Menu"], seen);
        Assert.Equal((2, "chess"), (GlobalData.EngineType, GlobalData.GameName));
        Assert.Single(Log, line => line.EndsWith("启动kalto游戏 需要调用StartGame方法"));
    }
}

public sealed class StrangeModule() : TellingModule(0);

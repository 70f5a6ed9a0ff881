using System.Numerics;
using Engine.Physics;
using GameFramework;
using NewVelk;
using Velk.Tests.Framework;

namespace Velk.Tests.Game;

/// <summary>The ways to tables and back, and the things that stand on them, with scenes and templates of the test's own.</summary>
public sealed class SceneTests : ContentTest
{
    private const string Ball = "Mirobek_taiqiu_3";

    public SceneTests()
    {
        foreach (string scene in (string[])["PlaySceneS", "EatBallTest", "EmptyScene"])
            Content.Add($"scene/{scene}.scene", bundle => bundle.AddScene(scene, $"""<scene><object name="{scene}"/></scene>"""));
        Content.AddTemplate("Prefabs/Ball/" + Ball, """<sphereCollider at="0 3 0"><Body/><BallComponent/></sphereCollider>""");
        Begin();
        CoreTest.Begin();
        Dictionary<object, PrefabConfig> rows = ConfigMgr.Instance.dicPrefab;
        rows.Clear();
        rows[1] = new() { ID = 1, PrefabName = Ball, PathName = "Ball", LoadType = 1 };
        rows[2] = new() { ID = 2, PrefabName = "Nothing", PathName = "Ball", LoadType = 2 };
        AssetControl.I.OnInit();
        Play(10);
    }

    [Fact]
    public void A_level_is_there_when_its_table_has_been_built()
    {
        List<string> told = [];
        SceneControl.I.LoadNormalScene(1004, retry: false, () => told.Add("ready"));
        Play(20);
        Assert.Equal(("PlaySceneS", true, 1004), (Game.Scenes.Active.Name, SceneControl.I.IsAtTable, SceneControl.I.GetSelectID()));
        Assert.Empty(told);
        MsgDispatcher.SendMessage(NewVelk.GlobalEventType.LoadOver);
        Play(2);
        Assert.Equal(["ready"], told);
        SceneControl.I.BackHome();
        Play(20);
        Assert.False(SceneControl.I.IsAtTable);
    }

    [Fact]
    public void A_later_level_takes_the_place_of_one_on_its_way()
    {
        List<string> told = [];
        SceneControl.I.LoadNormalScene(1004, retry: false, () => told.Add("first"));
        SceneControl.I.LoadEatBallScene(10004, report: true, () => told.Add("second"));
        Play(20);
        MsgDispatcher.SendMessage(NewVelk.GlobalEventType.LoadOver);
        Play(2);
        Assert.Equal(["second"], told);
    }

    [Fact]
    public void Without_its_scene_a_match_ends_in_the_menus()
    {
        bool isReady = false;
        SceneControl.I.LoadEightBallScene(() => isReady = true);
        Play(30);
        Assert.Equal(("EmptyScene", false), (Game.Scenes.Active.Name, isReady));
    }

    [Fact]
    public void A_parked_ball_is_handed_out_again_as_if_it_were_new()
    {
        SceneObject ball = AssetControl.I.LoadPrefab(Ball, new(1, 2, 3), null)!;
        Assert.Equal((Ball, new Vector3(1, 2, 3)), (ball.Name, ball.Transform.Position));
        ball.Need<Body>().Velocity = Vector3.UnitX;
        ball.Need<Collider>().Enabled = false;
        SceneControl.I.AddBall(ball.Need<BallComponent>());
        SceneControl.I.ClearAll();
        Assert.False(ball.IsActive);
        Game.Scenes.Register("Next", () => { });
        Game.Scenes.Load("Next");

        var table = new SceneObject("Table");
        Assert.Same(ball, AssetControl.I.LoadPrefab(Ball, Vector3.UnitY, table.Transform));
        Assert.Equal((true, true, Vector3.UnitY, Vector3.Zero), (ball.IsActive, ball.Need<Collider>().Enabled, ball.Transform.Position, ball.Need<Body>().Velocity));
        Assert.NotSame(ball, AssetControl.I.LoadPrefab(Ball, Vector3.UnitY, null));
        Assert.Null(AssetControl.I.LoadPrefab("Nothing", Vector3.Zero, null));
    }

    [Fact]
    public void Eat_ball_levels_begin_with_new_balls()
    {
        SceneControl.I.SetGameMode(GameMode.EatBall);
        SceneObject ball = AssetControl.I.LoadPrefab(Ball, Vector3.One, new SceneObject("Table").Transform)!;
        Assert.Equal(new(0, 3, 0), ball.Transform.LocalPosition);
        AssetControl.I.RecyclePrefab(ball, Ball);
        Assert.False(ball.Exists());
        Assert.NotNull(AssetControl.I.LoadPrefab(Ball, Vector3.Zero, null));
    }

    [Fact]
    public void The_cue_on_the_table_changes_with_the_player_s_choice()
    {
        int changes = 0;
        MsgDispatcher.AddEventListener(NewVelk.GlobalEventType.ChangeCueOver, _ => changes++);
        SceneObject[] cues = [.. ((int[])[1001, 1002]).Select(id =>
        {
            var cue = new SceneObject($"{id}");
            new SceneObject("Shadow", new SceneObject("Model", cue.Transform).Transform, active: false);
            CueControl.I.AddCue(id, cue);
            return cue;
        })];
        CueControl.I.SetCurCue(cues[0]);
        CueControl.I.ChangeCue(1002);
        Assert.Equal(0, changes);

        SceneControl.I.GotoNextProgress();
        foreach (SceneObject cue in cues) CueControl.I.AddCue(int.Parse(cue.Name), cue);
        foreach (SceneObject cue in cues) cue.Persist();
        Play(20);
        cues[0].Transform.Position = Vector3.UnitZ;
        CueControl.I.SetUsingCue(1002);
        Assert.Equal((cues[1], Vector3.UnitZ, 1), (CueControl.I.GetCurCue(), cues[1].Transform.Position, changes));
        Assert.Equal((false, true), (cues[0].Active, CueControl.I.GetCueShadow()!.Active));
        CueControl.I.SetUsingCue(1002);
        CueControl.I.ChangeCue(1009);
        Assert.Equal(1, changes);
    }
}

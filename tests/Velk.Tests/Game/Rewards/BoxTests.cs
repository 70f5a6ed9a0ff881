using System.Numerics;
using Engine.UI;
using GameFramework;
using NewVelk;
using NewVelk.UI.MainMenu;

namespace Velk.Tests.Game.Rewards;

/// <summary>Level 1010 gives the last two pieces of cue 1003, and the first one of cue 1004.</summary>
public sealed class BoxTests : PlayedGame
{
    private const int Level = 1010, Completed = 1003, Begun = 1004;

    private string BoxesLeft => Hand.Find("BoxNum").Need<Label>().Text;

    private bool IsMasked => Screen<BoxUI>()!.Get("mask").Active;

    [Fact]
    public void Boxes_give_pieces_and_whole_cues_and_lead_on()
    {
        EnterMap();
        PassBoxLevel(Level);
        Assert.Equal("2", BoxesLeft);
        Hand.Click("BoxBtn");
        Assert.Equal(("1", true), (BoxesLeft, IsMasked));
        Hand.Wait(1.9f);
        Assert.Equal((1, false), (CueControl.I.GetCuePiece(Completed), IsMasked));
        Until(() => CueControl.I.IfUnlockCue(Completed));
        WaitFor("CueRoot");
        Assert.Equal(Completed, CueControl.I.GetShowID());
        Until(() => !IsMasked);

        Hand.Click("BoxBtn");
        Assert.Equal("0", BoxesLeft);
        Until(() => CueControl.I.GetCuePiece(Begun) == 1);
        Assert.Null(Hand.TryFind("ClostBtn"));
        Hand.Click("BoxBtn");
        WaitFor("ClostBtn");
        Hand.Click("ClostBtn");
        Until(() => Screen<CueSelectUI>() != null);
        Assert.Equal(Level + 1, SceneControl.I.GetSelectID());
        AssertEverythingIsThere();
    }

    [Fact]
    public void A_tap_while_a_box_opens_makes_it_quicker()
    {
        EnterMap();
        PassBoxLevel(Level);
        Hand.Click("BoxBtn");
        Hand.Wait(0.3f);
        Hand.Click("mask");
        Hand.Wait(2.6f);
        Assert.True(CueControl.I.IfUnlockCue(Completed));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void An_impatient_player_gets_everything_once(int seed)
    {
        EnterMap();
        PassBoxLevel(Level);
        var random = new Random(seed);
        for (int i = 0; i < 300 && Screen<BoxUI>() != null; i++)
        {
            Hand.Click(new Vector2(random.Next(1080), random.Next(1920)));
            Hand.Wait(random.NextSingle() * random.NextSingle() * 2);
        }
        Until(() => Screen<CueSelectUI>() != null);
        AssertEverythingIsThere();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.5f)]
    [InlineData(1.6f)]
    [InlineData(3.4f)]
    [InlineData(4.5f)]
    [InlineData(5.5f)]
    public void A_game_that_ends_before_its_boxes_are_open_loses_nothing(float seconds)
    {
        EnterMap();
        PassBoxLevel(Level);
        if (seconds > 0) Hand.Click("BoxBtn");
        Hand.Wait(seconds);
        Crash();
        EnterMap();
        Assert.Null(Screen<BoxUI>());
        Assert.Equal(Completed, CueControl.I.GetShowID());
        AssertEverythingIsThere();
    }

    [Theory]
    [InlineData("7777*2;1004;none", "1")]
    [InlineData("", null)]
    [InlineData(null, null)]
    public void A_wrong_reward_keeps_nobody(string? reward, string? boxes)
    {
        EnterMap();
        SceneControl.I.GetSceneConfig(Level).CueArray = reward;
        PassBoxLevel(Level);
        if (boxes != null)
        {
            Assert.Equal(boxes, BoxesLeft);
            for (int i = 0; i < 2; i++)
            {
                Hand.Click("BoxBtn");
                Hand.Wait(5.5f);
            }
        }
        WaitFor("ClostBtn");
        Hand.Click("ClostBtn");
        Until(() => Screen<BoxUI>() == null && SceneControl.I.IsAtTable);
    }

    [Theory]
    [InlineData(GameMode.EatBall, 10010, 1009, 2, "EatBallTest")]
    [InlineData(GameMode.EatBall, 10045, 1016, 1, null)] // only the last level lies ahead, and that is chosen on the map
    [InlineData(GameMode.EightBall, 1006, 1012, 1, null)]
    public void Other_kinds_of_play_have_boxes_too(GameMode mode, int level, int cue, int pieces, string? next)
    {
        EnterMap();
        SceneControl.I.SetGameMode(mode);
        if (mode == GameMode.EatBall)
        {
            AssetControl.I.LoadAsset(3); // as the map of eat-ball levels does
            PlayerControl.I.UnlockEBLevel(next == null ? 50 : level - ConstData.EBLevelStartNum + 1);
            PlayerControl.I.LastEBLevel = level;
        }
        else
        {
            GameModule.Data.SetEightBallCurLevel(level);
            GameModule.Data.SetEightBallLevelDataState(level, LevelState.Passed);
        }
        GameModule.UI.Show<BoxUI>(false);
        WaitFor("BoxBtn");
        Hand.Wait(1.3f);
        Hand.Click("BoxBtn");
        Hand.Wait(5.5f);
        Assert.True(CueControl.I.GetCuePiece(cue) >= pieces);
        for (int i = 0; i < 3 && Hand.TryFind("ClostBtn") == null; i++)
        {
            Hand.Click("BoxBtn");
            Hand.Wait(5.5f);
        }
        Hand.Click("ClostBtn");
        Until(() => Screen<BoxUI>() == null);
        if (next != null) Until(() => Host.Scenes.Active.Name == next);
        else Assert.Equal(mode == GameMode.EatBall, Screen<EBMapUI>() != null);
        Assert.Empty(Complaints);
    }

    private void AssertEverythingIsThere()
    {
        Assert.Equal((true, 0, 1), (CueControl.I.IfUnlockCue(Completed), CueControl.I.GetCuePiece(Completed), CueControl.I.GetCuePiece(Begun)));
        CueControl.I.CheckCuePiece();
        Assert.Equal(1, CueControl.I.GetCuePiece(Begun));
        Assert.Empty(Complaints);
    }

    /// <summary>The player has just passed a level for the first time, and stands before its boxes.</summary>
    private void PassBoxLevel(int id)
    {
        int number = id - ConstData.NormalLevelStartNum;
        PlayerControl.I.UnlockLevel(number);
        GameModule.Data.UnlockLevel(number + 1);
        GameModule.Data.OnSave();
        PlayerControl.I.LastLevel = id;
        GameModule.UI.Show<BoxUI>(false);
        WaitFor("BoxBtn");
        Hand.Wait(1.3f);
    }
}

using GameFramework;
using NewVelk;
using NewVelk.UI.MainMenu;

namespace Velk.Tests.Game.Rewards;

/// <summary>Every stage of a reward, in each of the <see cref="Looks"/>.</summary>
public sealed class RewardPictures() : PlayedGame(hasLetters: true)
{
    [Theory]
    [ClassData(typeof(Looks))]
    public void A_box_is_opened(string culture, int height)
    {
        Enter(culture, height);
        string name = $"{culture}-{height}-";
        PlayerControl.I.UnlockLevel(20);
        GameModule.Data.UnlockLevel(21);
        PlayerControl.I.LastLevel = 1020;
        GameModule.UI.Show<BoxUI>(false);
        Hand.Wait(0.6f);
        TakePicture(name + "22-box-drops");
        Hand.Wait(1.4f);
        TakePicture(name + "23-box-ready");
        Hand.Click("BoxBtn");
        Hand.Wait(0.6f);
        TakePicture(name + "24-box-trembles");
        Hand.Wait(1.1f);
        TakePicture(name + "25-box-cards");
        Hand.Wait(2.2f);
        TakePicture(name + "26-box-card");
        Hand.Wait(0.55f);
        TakePicture(name + "26-box-pieces");
        Hand.Wait(1f);
        TakePicture(name + "27-box-new-cue");
        for (int i = 0; i < 2; i++)
        {
            Hand.Click("BoxBtn");
            Hand.Wait(5.5f);
            TakePicture(name + "27-box-next" + i);
        }
        Hand.Click("BoxBtn");
        Hand.Wait(1.5f);
        TakePicture(name + "28-box-done");
        Assert.Empty(Complaints);
    }

    [Theory]
    [ClassData(typeof(Looks))]
    public void Cues_are_shown(string culture, int height)
    {
        Enter(culture, height);
        string name = $"{culture}-{height}-";
        PlayerControl.I.UnlockLevel(58);
        CueControl.I.AddCuePiece(1013, 3);
        CueControl.I.SetUsingCue(1006);
        GameModule.UI.Show<CueUI>();
        Hand.Wait(1);
        TakePicture(name + "29-cues");
        GameModule.UI.GetUI<CueUI>()!.RefreshItem(1013);
        Hand.Wait(1);
        TakePicture(name + "29-cues-chosen");
        Assert.Empty(Complaints);
    }

    [Theory]
    [ClassData(typeof(Looks))]
    public void Cues_are_chosen_at_the_table(string culture, int height)
    {
        Enter(culture, height);
        string name = $"{culture}-{height}-";
        PlayerControl.I.UnlockLevel(58);
        foreach (int id in (int[])[1012, 1009, 1016]) CueControl.I.SendRewardCue(id);
        CueControl.I.SetUsingCue(1006);
        CueControl.I.SetShowID(1016);
        SceneControl.I.LoadNormalScene(1024, retry: false, null);
        Until(() => Screen<CueSelectUI>()?.gameObject.Exists() == true);
        Hand.Wait(1);
        TakePicture(name + "30-cue-choice");
        Hand.Click("Toggle1");
        Hand.Wait(1);
        TakePicture(name + "30-cue-choice-old");
        Hand.Click("EnterBtn");
        Hand.Wait(1);
        TakePicture(name + "11-play");
        Hand.Click("btnCue");
        Hand.Wait(1);
        TakePicture(name + "17-cue-list");
        Assert.Empty(Complaints);
    }

    [Theory]
    [ClassData(typeof(Looks))]
    public void Sharing_fills_the_bar(string culture, int height)
    {
        Enter(culture, height);
        string name = $"{culture}-{height}-";
        SharePanelManager share = DataManagerPool.Instance.GetModel<SharePanelManager>()!;
        share.SetNowProgress(1);
        GameModule.UI.Show<SharePanelUI>();
        Hand.Wait(1);
        TakePicture(name + "47-share");
        Hand.Click("ShareStatuBtn1");
        Hand.Wait(0.5f);
        TakePicture(name + "48-share-toast");
        WaitFor("ShareStatuBtn2");
        Hand.Wait(0.5f);
        TakePicture(name + "49-share-done");
        share.SetNowProgress(3);
        Screen<SharePanelUI>()!.ChangeShareBtnStatu();
        Screen<SharePanelUI>()!.UpdateShareStatu();
        Hand.Wait(0.5f);
        TakePicture(name + "50-share-reward");
        Hand.Click("ShareStatuBtn3");
        Hand.Wait(2);
        TakePicture(name + "51-share-box");
        Hand.Click("BoxBtn");
        Hand.Wait(8);
        TakePicture(name + "51-share-cue");
        Hand.Click("BoxBtn");
        Hand.Wait(1.5f);
        TakePicture(name + "51-share-end");
        Hand.Click("ClostBtn");
        Hand.Wait(1.5f);
        TakePicture(name + "51-share-collection");
        Assert.Empty(Complaints);
    }

    private void Enter(string culture, int height)
    {
        Start(culture, height);
        EnterMap();
    }
}

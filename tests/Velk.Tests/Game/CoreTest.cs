using GameFramework;
using NewVelk;

namespace Velk.Tests.Game;

/// <summary>The game's core with its real tables, for a new player, and without any screen.</summary>
public abstract class CoreTest : GameTest
{
    protected CoreTest()
    {
        AppSetting.MineGameName = "NewVelk";
        UserDataPrefs.OnInit();
        GamePath.Instance.FindMineGamePath();
        string bundle = $"{Game.Settings.ContentFolder}/{AppSetting.PlatformName}/NewVelk/data/config.bundle";
        ConfigMgr.Instance.SetConfigABRes(new("data/config", Game.Assets.Open(bundle)));
        ConfigMgr.Instance.Initialize();
        DataManagerPool.Instance.OnInit();
        foreach (IControl control in (IControl[])[ProcessControl.I, SceneControl.I, PlayerControl.I, CueControl.I, PropControl.I, ScoreControl.I, OnlineConfigControl.I, LevelConfigControl.I, PersonalInfoControl.I])
            control.OnInit();
        MsgDispatcher.SendMessage(NewVelk.GlobalEventType.LoadLevelRes);
    }

    protected static PlayerData Progress => GameModule.Data.GetData();

    /// <summary>Plays a level and wins it.</summary>
    protected static bool Win(int id, StarRating rating)
    {
        SceneControl.I.SetCurSelectID(id);
        return PlayerControl.I.LevelPass(rating);
    }

    /// <summary>Saves everything, and reads it as the next run does.</summary>
    protected static void Restart()
    {
        DataManagerPool.Instance.SaveData();
        foreach (DataManagerBase model in DataManagerPool.Instance.Models!.Values) model.UpdataData(false);
    }
}

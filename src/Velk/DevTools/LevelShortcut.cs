using System.Collections;
using GameFramework;

namespace NewVelk;

/// <summary>For developers: the way to a level past all menus and lessons.</summary>
public static class LevelShortcut
{
    /// <summary>Goes to the table of a level as soon as the player is in the game.</summary>
    /// <param name="id">From 1001 on, for eat-ball from 10001 on.</param>
    /// <param name="onReady">Called when the first shot can be aimed.</param>
    public static void Take(int id, Action? onReady = null)
    {
        UpdateManager.Instance.StartRoutine(Go());

        IEnumerator Go()
        {
            while (!MineGameMain.EnterGame) yield return Wait.Frame;
            bool isEatBall = id > ConstData.EBLevelStartNum;
            if (isEatBall) AssetControl.I.LoadAsset(AssetControl.ForEatBall);
            if (isEatBall) SceneControl.I.LoadEatBallScene(id, report: false, OnThere);
            else SceneControl.I.LoadNormalScene(id, retry: false, OnThere);
        }

        void OnThere()
        {
            EndLesson();
            onReady?.Invoke();
        }
    }

    /// <summary>Lets the player do what he wants, in the place of the lesson that the level is about to begin with.</summary>
    public static void EndLesson()
    {
        if (!GuideControl.I.IsGuiding()) return;
        GuideControl.I.SetGuideStep(GuideStep.Over);
        ToolControl.I.CloseMask();
    }
}

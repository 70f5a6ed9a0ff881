using GameFramework;
using Velk.Sdk;

namespace NewVelk;

/// <summary>The running game: menus, levels and matches, from the login to the end.</summary>
public sealed class ProcedureStarGame : ProcedureBase
{
    private const int ReportStep = 30;

    private IFsm<IProcedureManager> procedures = null!;
    private int playTimer;

    protected internal override void OnInit(IFsm<IProcedureManager> fsm) => procedures = fsm;

    protected internal override void OnEnter(IFsm<IProcedureManager> fsm)
    {
        base.OnEnter(fsm);
        MsgDispatcher.AddEventListener(GameFramework.GlobalEventType.ReadyExitGame, OnReadyExit);
        playTimer = GameModule.Time.AddLoopTimer(ReportStep, useGamePause: true, ReportPlayTime, autoStart: true, useTimeScale: false);
        PermissionMgr.DefineRequestPermission(PermissionType.IDFA);
        AppUserManager.Instance.driveEvaluate = new EncourageEvaluateControl();
        GlobalData.CheckNewDay();
        OpenDesignScene();
        GMCommandManager.I.InitUI();
        LoginCtr.Instance.InitLogin();
    }

    protected internal override void OnLeave(IFsm<IProcedureManager> fsm, bool isShutdown)
    {
        base.OnLeave(fsm, isShutdown);
        GameModule.Time.RemoveLoopTimer(playTimer);
        MsgDispatcher.RemoveEventListener(GameFramework.GlobalEventType.ReadyExitGame, OnReadyExit);
    }

    private static void ReportPlayTime(int seconds) => Velk.Sdk.ReportManager.Instance.ReportGamePlayTime(seconds);

    private static void OpenDesignScene()
    {
        if (IfEdit.Edit(IfEdit.EditScene.EditScene)) ResLoadHelper.LoadScene("SceneEdit", null);
        else if (IfEdit.Edit(IfEdit.EditScene.EatBall))
        {
            ToolControl.I.ShowMask(MaskType.Black, closeLater: false);
            ResLoadHelper.LoadScene("EatBallTest", null);
        }
    }

    private void OnReadyExit(object[] args)
    {
        MsgDispatcher.SendMessage(GameFramework.GlobalEventType.MineGameExitLogic);
        ChangeState<ProcedureExitGame>(procedures);
    }
}

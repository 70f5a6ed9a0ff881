namespace GameFramework;

/// <summary>
/// Keeps the game's controls in the order in which they were registered: so they are made ready, run and end. The models
/// with the player's data are there before them, and saved before they end.
/// </summary>
public sealed class MineGameLogicModule : GameFrameModule
{
    private readonly List<IControl> controls = [];

    public override int Priority => ModulePriority.GameModuleLogicModule;

    /// <param name="init">Whether to make it ready at once, for one that comes after the start.</param>
    public void RegisterLogicCtr(IControl control, bool init = false)
    {
        if (controls.Contains(control))
        {
            Log.Warning($"逻辑控制类[{control.GetType().Name}]已经被注册");
            return;
        }
        controls.Add(control);
        if (init) control.OnInit();
    }

    /// <param name="fullStart">Whether models and controls are made ready too; without them a developer is in the game sooner.</param>
    public void InitCtrl(bool fullStart = true)
    {
        DataManagerPool.Instance.AutoRegister = fullStart;
        DataManagerPool.Instance.OnInit();
        if (!fullStart)
        {
            CLog.Log("框架急速模式启动");
            return;
        }
        for (int i = 0; i < controls.Count; i++) controls[i].OnInit();
    }

    public override void OnInit(object[] args) => InitDone();

    public override void OnStart() { }

    public override void OnUpdate(float elapse, float realElapse)
    {
        for (int i = 0; i < controls.Count; i++) controls[i].Updata(elapse, realElapse);
    }

    public override void OnShutdown()
    {
        if (DataManagerPool.Instance.Models != null) DataManagerPool.Instance.OnRelease();
        foreach (IControl control in controls) control.OnDispose();
        controls.Clear();
        isInit = false;
    }
}

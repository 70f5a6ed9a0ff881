using GameFramework;

namespace NewVelk;

/// <summary>The first procedure, which has nothing left to do.</summary>
public sealed class ProcedurePreLoad : ProcedureBase
{
    protected internal override void OnEnter(IFsm<IProcedureManager> fsm)
    {
        base.OnEnter(fsm);
        Log.Info("预加载完成");
        ChangeState<ProcedureStarGame>(fsm);
    }
}

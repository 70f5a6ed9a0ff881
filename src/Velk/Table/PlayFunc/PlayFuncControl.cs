using GameFramework;

namespace NewVelk.PlayFunc;

/// <summary>Holds the rules under which the present table is played.</summary>
public sealed class PlayFuncControl : ControlBase<PlayFuncControl>
{
    /// <summary>Null before the first table.</summary>
    public IPlayFuncStrategy? playFuncStrategy { get; private set; }

    /// <summary>Puts rules in force in the place of the present ones, and has them prepare the table.</summary>
    public void InitStrategy(IPlayFuncStrategy strategy, PlayFuncConfig? config)
    {
        ActiveUpdate = true;
        playFuncStrategy?.Dispose();
        playFuncStrategy = strategy;
        strategy.config = config;
        strategy.Init();
    }

    public override void Updata(float elapse, float realElapse)
    {
        if (ActiveUpdate) playFuncStrategy?.UpData();
    }

    public override void OnDispose()
    {
        base.OnDispose();
        playFuncStrategy?.Dispose();
    }
}

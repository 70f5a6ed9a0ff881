namespace NewVelk.PlayFunc;

/// <summary>A plain level.</summary>
public sealed class NormalStrategy : PlayFuncBase, IPlayFuncStrategy
{
    public PlayFuncBase? playFuncLogic { get; set; }

    public PlayFuncConfig? config { get; set; }

    public void Init() => playFuncLogic = this;

    public void UpData() { }

    public void Dispose() { }
}

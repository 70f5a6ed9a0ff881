using GameFramework;

namespace NewVelk;

/// <summary>Row of a table: an eat-ball level.</summary>
public sealed class EBMapConfig : BaseConfig
{
    public int Id;
    public string TN = "";
    public int ST;
    public string BNa = "";
    public string BP = "";
    public string ABP = "";
    public int BS;
    public int LT;
    public int BN;
    public string CA = "";

    public override object UniqueID => Id;
}

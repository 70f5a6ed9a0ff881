using GameFramework;

namespace NewVelk;

/// <summary>Row of a table: a normal level.</summary>
public sealed class StageMapConfig : BaseConfig
{
    public int Id;
    public string TN = "";
    public int ST;
    public int[] PR = [];
    public string BNa = "";
    public string BP = "";
    public string ABP = "";
    public int LT;
    public int BN;
    public string CA = "";

    public override object UniqueID => Id;
}

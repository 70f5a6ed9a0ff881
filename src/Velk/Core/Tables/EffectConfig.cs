using GameFramework;

namespace NewVelk;

/// <summary>Row of a table: a visual effect.</summary>
public sealed class EffectConfig : BaseConfig
{
    public int id;
    public int type;
    public string res = "";
    public double duration;

    public override object UniqueID => id;
}

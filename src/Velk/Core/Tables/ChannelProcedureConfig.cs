using GameFramework;

namespace NewVelk;

/// <summary>Row of a table: a start procedure.</summary>
public sealed class ChannelProcedureConfig : BaseConfig
{
    public int id;
    public int StartUI;

    public override object UniqueID => id;
}

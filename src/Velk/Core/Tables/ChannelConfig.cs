using GameFramework;

namespace NewVelk;

/// <summary>Row of a table: which start procedure each test group of a platform gets.</summary>
public sealed class ChannelConfig : BaseConfig
{
    public int id;
    public int noAB;
    public int channelA;
    public int channelB;
    public int channelC;

    public override object UniqueID => id;
}

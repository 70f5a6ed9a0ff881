using GameFramework;

namespace NewVelk;

public static class ABProcessConst
{
    /// <summary>How the game begins for a group on a platform; null when the tables don't say.</summary>
    public static ChannelProcedureConfig? GetChannelProcedureConfig(ABChannelType group, EReleasePlatform platform)
    {
        if (ConfigMgr.Instance.dicChannel.GetValueOrDefault((int)platform) is not { } channel) return null;
        int? id = group switch
        {
            ABChannelType.NOAB => channel.noAB,
            ABChannelType.channelA => channel.channelA,
            ABChannelType.channelB => channel.channelB,
            ABChannelType.channelC => channel.channelC,
            _ => null,
        };
        return id == null ? null : ConfigMgr.Instance.dicChannelProcedure.GetValueOrDefault(id);
    }
}

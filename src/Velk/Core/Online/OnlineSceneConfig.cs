namespace NewVelk;

/// <summary>
/// Normal levels as they come from outside, from 1001 on and without gaps:
/// <c>{"sceneConfigs":[{"Id":1001,"TN":"01","ST":9,"PR":[0,0,0,0],"BNa":"0|1","BP":"(0,1,0)|(4,1,-1.4)","ABP":"(4,1,-1.4)","LT":1}]}</c>
/// </summary>
public sealed class OnlineSceneConfig
{
    public List<StageMapConfig?> sceneConfigs = [];
}

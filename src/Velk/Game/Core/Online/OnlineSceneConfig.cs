namespace NewVelk;

/// <summary>Normal levels as they come from outside.</summary>
public sealed class OnlineSceneConfig
{
    public List<StageMapConfig> sceneConfigs = [];
}

namespace Velk.Sdk;

/// <summary>What the device knows of one of the games.</summary>
public sealed class GameInfo
{
    public int GameIndex;
    public string GameName = "";
    public GPAssetPackType GPAssetPackType;
    public string GPAssetPackName = "";
}

namespace GameFramework;

/// <summary>Where a file lies that is no bundle.</summary>
public sealed class RawAssetInfo
{
    /// <summary>A file that nobody knows, or one at a path.</summary>
    public RawAssetInfo(string assetName, string localPath) : this(assetName, localPath, "", 0, true) { }

    public RawAssetInfo(string assetName, string localPath, string remoteURL, long version, bool isInAPP)
    {
        (AssetName, LocalPath, RemoteURL, Version, IsInAPP) = (assetName, localPath, remoteURL, version, isInAPP);
        CLog.AssetBundleLog($"CreateRawAssetInfo:AssetName=[{assetName}] LocalPath=[{localPath}] RemoteURL=[{remoteURL}] Version=[{version}]");
    }

    public string AssetName { get; }

    /// <summary>Empty when there is no such file.</summary>
    public string LocalPath { get; }

    public string RemoteURL { get; }

    public long Version { get; }

    /// <summary>Whether it came with the program.</summary>
    public bool IsInAPP { get; }
}

using Engine.Assets;

namespace GameFramework;

/// <summary>Opens the bundles of an asset package as they were shipped; see <see cref="IBundleEncryption"/>.</summary>
internal static class PackageDecryptionServices
{
    private const int ReadBufferSize = 1024;

    public static BundleLoad Open(BundleAssetInfo info, BundleLoadMethod method, BundleUse use)
    {
        string path = info.LocalPath;
        return method switch
        {
            BundleLoadMethod.FromFileOffset => Host.Assets.OpenLater(path, info.BundleName.Length, use),
            BundleLoadMethod.FromMemory => Host.Assets.OpenLater(() => LocalFileCipher.DecryptFileBytes(path), path, use),
            _ => Host.Assets.OpenLater(() => (Stream)new BufferedStream(new BundleStream(path, FileMode.Open), ReadBufferSize), path, use),
        };
    }
}

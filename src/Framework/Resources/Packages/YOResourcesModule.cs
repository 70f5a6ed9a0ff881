using System.Collections;
using Velk.Sdk;

namespace GameFramework;

/// <summary>
/// Loads from the asset package "DefaultPackage", which a server can bring up to date while the game runs (see
/// <see cref="PatchManager"/>). It serves in the place of the bundles' modules when <see cref="AppSetting.UseNewRes"/> is on.
/// </summary>
public sealed partial class YOResourcesModule : GameFrameModule
{
    public const int EditorPlayMode = 1, OfflinePlayMode = 2, HostPlayMode = 3;

    private const string PackageFolder = "ResPackage/DefaultPackage/";

    internal int PlayMode { get; private set; }

    /// <summary>Null until it has been opened.</summary>
    internal AssetPackage? Package { get; private set; }

    /// <summary>Where the files of the newest package lie, with a "/" at its end; null when there is no server.</summary>
    internal string? ServerAddress { get; private set; }

    /// <param name="args">
    /// [int, <see cref="TeamType"/>]: where the package comes from (what has just been packed; what came with the program; the
    /// same and a server), and whose server that is.
    /// </param>
    public override void OnInit(object[] args)
    {
        if (isInit)
        {
            InitDone();
            return;
        }
        PlayMode = (int)args[0];
        UpdateManager.Instance.StartRoutine(InitPackage((TeamType)args[1]));
    }

    public override void OnStart() { }

    public override void OnUpdate(float elapse, float realElapse) { }

    public override void OnShutdown()
    {
        if (Package == null) return;
        BundleManager.Shutdown();
        (Package, isInit) = (null, false);
    }

    private IEnumerator InitPackage(TeamType team)
    {
        string builtIn = $"{GamePath.Instance.StreamingAssetsPath}/{AppSetting.PlatformName}/{PackageFolder}";
        AssetPackage? package = PlayMode switch
        {
            EditorPlayMode => new(AppSetting.ABStreamingAssetsPath, null),
            OfflinePlayMode => new(builtIn, null),
            HostPlayMode => new(builtIn, AppSetting.PersistentDataPath + PackageFolder),
            _ => null,
        };
        if (package == null) CLog.Error($"There is no way {PlayMode} to use asset packages.");
        else if (package.Open())
        {
            if (PlayMode == HostPlayMode) ServerAddress = GetHostServerURL(team);
            GameFrameEntry.GetModule<ResourcesModule>().bundleServices = Package = package;
            BundleManager.Initialize();
            BundleManifestLoadOperation manifest = BundleManager.LoadManifest(AppSetting.MineGameName);
            yield return manifest;
            isInit = manifest.GetAsset<Engine.Assets.BundleManifest>() != null;
        }
        if (isInit) Log.Info("The asset package is there.");
        else
        {
            Log.Info("The asset package cannot be opened.");
            GameFrameEntry.EndWithout(AppSetting.MineGameName);
        }
        onInitDone?.Invoke();
    }

    /// <summary>Files and their digests come from there, so only a safe connection will do, or this machine.</summary>
    private static string? GetHostServerURL(TeamType team)
    {
        string address = $"{SDKToolManager.Instance.GetGameNewCDNDomainByTeam(team)}/{AppInfoManager.Instance.GetPackageName()}/{AppInfoManager.Instance.GetInstallVersion()}";
        Log.Info("GetHostServerURL==" + address);
        if (!address.Contains("://")) address = "https://" + address;
        bool isSafe = Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) && uri.Host != "" && (uri.Scheme == Uri.UriSchemeHttps || uri.IsLoopback);
        return isSafe ? address + "/" : null;
    }
}

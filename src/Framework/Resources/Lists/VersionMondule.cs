using System.Collections;
using Engine.Web;
using Velk.Sdk;

namespace GameFramework;

/// <summary>
/// Finds the list of the game's bundles before any of them is loaded, in the content folder or where the store delivered it.
/// Without the list there is no game: it ends then, and the player is told why.
/// </summary>
public sealed class VersionMondule : GameFrameModule
{
    /// <summary>The lists from the content folder that were read before, by the game's name.</summary>
    private static readonly PerGame<Dictionary<string, IBundleServices>> servicesCache = new(static () => []);

    public override int Priority => ModulePriority.VersionMondule;

    public override void OnInit(object[] args)
    {
        if (isInit || AppSetting.UseNewRes) InitDone();
        else UpdateManager.Instance.StartRoutine(PrepareBundleServices());
    }

    public override void OnStart() { }

    public override void OnUpdate(float elapse, float realElapse) { }

    public override void OnShutdown() => isInit = false;

    private IEnumerator PrepareBundleServices()
    {
        yield return KeywordEncryption.LoadKeywordMap();
        yield return AppSetting.LoadProjectSetting();
        yield return SDKToolManager.Instance.AwaitLoadGameInfo();
        GPAssetPackType packType = SDKToolManager.Instance.GetGameAssetType(AppSetting.MineGameName);
        if (packType != GPAssetPackType.Disable)
        {
            CLog.DefaultLog("资源进行了谷歌资源分包");
            yield return Wait.Seconds(0.5f);
            yield return ReadPackList(packType);
        }
        else
        {
            yield return Wait.Frame;
            if (servicesCache.Value.TryGetValue(AppSetting.MineGameName, out IBundleServices? known)) Finish(known);
            else yield return ReadStreamingList();
        }
    }

    private IEnumerator ReadPackList(GPAssetPackType packType)
    {
        string? folder = SDKToolManager.Instance.GetGoogleAssetPath(AppSetting.MineGameName);
        if (string.IsNullOrEmpty(folder))
        {
            CLog.Error("谷歌资源未下载完成");
            SDKToolManager.Instance.ShowToast("警告：谷歌资源未下载完成");
            GameFrameEntry.EndWithout(AppSetting.ABFiles);
            yield break;
        }
        bool isInApp = packType == GPAssetPackType.InstallTime;
        if (isInApp) folder = folder.Replace("assets", GameHost.Current.Settings.ContentFolder);
        string file = $"{folder}/{AppSetting.ABFiles}";
        CLog.DefaultLog((isInApp ? "开始加载谷歌分包资源abfile文件:" : "开始读取abfile文件Ondemand:") + file);
        using WebRequest request = WebRequest.Get(file);
        yield return request;
        if (request.HasFailed && isInApp) CLog.Error("加载谷歌资源abfile错误：" + request.Error);
        if (request.HasFailed || request.Bytes.Length == 0)
        {
            CLog.Error("谷歌资源abfile文件为空");
            GameFrameEntry.EndWithout(file);
            yield break;
        }
        Finish(file, () => new PatchManifestBundleServices(LocalFileCipher.DecryptToString(request.Bytes), folder, packType));
    }

    private IEnumerator ReadStreamingList()
    {
        string file = AppSetting.StreamingAssetsURL + FindListName();
        Log.Info("StreamingABFiles" + file);
        using WebRequest request = WebRequest.Get(file);
        yield return request;
        if (request.HasFailed)
        {
            CLog.Error("加载ABFileStreaming错误：" + request.Error);
            GameFrameEntry.EndWithout(file);
            yield break;
        }
        Log.Info(AppSetting.IsReleaseAB ? "ABFileStreaming正式：" : "ABFileStreaming测试：");
        Finish(file, () =>
        {
            var services = new LocalPatchBundleServices();
            services.ReadStreamingPatchManifest(AppSetting.IsReleaseAB ? LocalFileCipher.DecryptToString(request.Bytes) : request.Text);
            return services;
        });
    }

    /// <summary>Builds that load from the web may have a list of another name for each game.</summary>
    private static string FindListName()
    {
        foreach ((string name, string file) in AppSetting.DynamicABFileList) CLog.Log($"gameName[{name}] abfile[{file}]");
        if (!AppSetting.IsDYResMode_Web) return AppSetting.ABFiles;
        if (AppSetting.DynamicABFileList.TryGetValue(AppSetting.MineGameName, out string? own))
        {
            CLog.Log("DynamicABFileList=" + own);
            return own;
        }
        if (string.IsNullOrEmpty(AppSetting.DynamicABFile)) return AppSetting.ABFiles;
        CLog.Log("DynamicABFile=" + AppSetting.DynamicABFile);
        return AppSetting.DynamicABFile;
    }

    private void Finish(string file, Func<ListedBundleServices> read)
    {
        ListedBundleServices services;
        try
        {
            services = read();
            if (services.Count == 0) throw new InvalidDataException("It names no bundles.");
        }
        catch (Exception error) when (error is InvalidDataException or FormatException or OverflowException)
        {
            CLog.Error($"The list of bundles in {file} is damaged: {error.Message}");
            GameFrameEntry.EndWithout(file);
            return;
        }
        if (services is LocalPatchBundleServices && !servicesCache.Value.TryAdd(AppSetting.MineGameName, services))
            CLog.Warning("已经缓存了ABFile文件，又重新加载了一遍");
        Finish(services);
    }

    private void Finish(IBundleServices services)
    {
        GameFrameEntry.GetModule<ResourcesModule>().bundleServices = services;
        CLog.DefaultLog("初始化VersionMondule完成");
        InitDone();
    }
}

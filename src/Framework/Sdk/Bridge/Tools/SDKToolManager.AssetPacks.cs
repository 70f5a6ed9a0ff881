using System.Collections;
using System.Text.Json;
using Engine.Web;
using GameFramework;

namespace Velk.Sdk;

// Games whose assets a store delivers separately.
public sealed partial class SDKToolManager
{
    private const int UnknownError = 2;

    private readonly HashSet<string> downingGameAssets = [];
    private bool m_gameInfoReadOver;

    /// <summary>How the bundles of each game are delivered, by its name; null when nobody says.</summary>
    public Dictionary<string, GameInfo>? dicGameInfo;

    /// <summary>A pack was fetched, or could not be: its game, and 0 or the error's number.</summary>
    public event Action<string, int>? DownloadGoogleAssetResultCallBack;

    /// <summary>How far a pack is: its game, and the bytes that came and that there are.</summary>
    public event Action<string, long, long>? DownloadGoogleAssetProgressEvent;

    /// <summary>Ends once it is known how the bundles of each game are delivered.</summary>
    internal IEnumerator AwaitLoadGameInfo()
    {
        yield return Wait.Until(() => m_gameInfoReadOver);
    }

    internal GPAssetPackType GetGameAssetType(string GameName) =>
        dicGameInfo?.GetValueOrDefault(GameName)?.GPAssetPackType ?? GPAssetPackType.Disable;

    /// <returns>0 when the game's pack is missing, 1 when the game can start, 2 while its pack is being fetched.</returns>
    public int GetGameAssetState(string GameName)
    {
        if (dicGameInfo == null)
        {
            CLog.Warning("GameInfo集合未null");
            return 0;
        }
        if (GetGameAssetType(GameName) == GPAssetPackType.Disable)
        {
            CLog.DefaultLog($"[{GameName}]不进行资源分包");
            return 1;
        }
        if (string.IsNullOrEmpty(GetGoogleAssetPath(GameName))) return downingGameAssets.Contains(GameName) ? 2 : 0;
        downingGameAssets.Remove(GameName);
        return 1;
    }

    /// <summary>Fetches the pack of a game, if it has one that is not there.</summary>
    public void DownGameAsset(string GameName)
    {
        if (GetGameAssetType(GameName) == GPAssetPackType.Disable)
        {
            CLog.DefaultLog($"[{GameName}]不进行资源分包,不触发下载");
            return;
        }
        if (!string.IsNullOrEmpty(GetGoogleAssetPath(GameName)))
        {
            CLog.DefaultLog($"本地拥有[{GameName}]资源包,不进行重复下载");
            return;
        }
        CLog.DefaultLog($"本地未拥有[{GameName}]资源包");
        CLog.DefaultLog(downingGameAssets.Add(GameName) ? $"开始下载[{GameName}]资源" : $"[{GameName}] 重新下载");
        DownloadGoogleAsset(GameName);
    }

    internal IEnumerator LoadGameInfo()
    {
        using WebRequest request = WebRequest.Get(GamePath.Instance.StreamingAssetsPath + "/GADConfig");
        yield return request;
        if (!request.HasFailed) ReadGameInfo(request.Text);
        m_gameInfoReadOver = true;
        CLog.DefaultLog("加载玩法信息文件完成");
    }

    private void ReadGameInfo(string text)
    {
        List<GameInfo> games;
        try
        {
            games = RecordJson.Read<List<GameInfo>>(text) ?? [];
        }
        catch (JsonException damaged)
        {
            CLog.Error("The list of asset packs cannot be read, and no game counts as split: " + damaged.Message);
            return;
        }
        dicGameInfo = [];
        foreach (GameInfo game in games)
            if (!dicGameInfo.TryAdd(game.GameName, game)) CLog.Warning($"多玩法信息表中有重复的GameName=[{game.GameName}]");
        if (!GlobalData.IsReleaseVersion) ShowToast("警告：，请确认是否开启谷歌资源分包");
        CLog.DefaultLog("加载多玩法信息配置表成功" + text);
    }

    private void OnAssetPack(string message, string text)
    {
        CLog.SDKLog(message + "回调" + text);
        Dictionary<string, object?>? data = Util.DataParse(text);
        (string game, int error) = (data.Text("moduleName"), data.Number("errorCode", UnknownError));
        switch (message)
        {
            case "downloadGoogleAssetSuccessCallBack": DownloadGoogleAssetResultCallBack?.Invoke(game, 0); break;
            case "downloadGoogleAssetFailCallBack": DownloadGoogleAssetResultCallBack?.Invoke(game, error); break;
            default: DownloadGoogleAssetProgressEvent?.Invoke(game, Bytes("downloadSize"), Bytes("totalSize")); break;
        }

        long Bytes(string key) => long.TryParse(data.Text(key), out long bytes) ? bytes : 0;
    }
}

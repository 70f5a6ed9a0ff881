using System.Globalization;
using GameFramework;

namespace Velk.Sdk;

/// <summary>What the device knows of this installation, of itself and of where it is.</summary>
public sealed partial class AppInfoManager : SdkManager
{
    private const int FirstGameId = 3000;
    private const int LastGameId = 5000;

    private static readonly PersistentComponent<AppInfoManager> instance = new(ORVSDKManager.adsObjName);

    /// <summary>Stores whose name may stand in the channel; the number of the first is 1.</summary>
    private static readonly string[] stores = ["oppo", "vivo", "xiaomi", "huawei", "google", "toutiao"];

    private Action<string>? OsCountryCodeCallBack;
    private ChannelInfo? channelInfo;

    public static AppInfoManager Instance => instance.Value;

    /// <summary>The number that the game itself gave this device.</summary>
    public string? Dev_ID => CashDataUtility.SDKGlobalCashData.dev_id;

    /// <inheritdoc cref="GetOnlineConfigParams"/>
    public string? GetOnlineConfigParams_Override(string paramKey) => GetOnlineConfigParams(paramKey);

    public void SetGameId(int gameId)
    {
        if (gameId is < FirstGameId or > LastGameId)
        {
            string error = $"GameID=[{gameId}]错误";
            CLog.Error(error);
            SDKToolManager.Instance.ShowToast(error);
        }
        Sdk?.SetGameId(gameId);
    }

    /// <summary>The store that the game came from, and the number that its channel has there; 0 for none.</summary>
    public (int Store, int Number) GetAppChannel_Override()
    {
        if (GetAppChannel() is not { Length: > 0 } channel)
        {
            CLog.SDKLog("AppInfo:APPChannel为空");
            return (0, 0);
        }
        int store = Array.FindIndex(stores, channel.Contains);
        return store < 0 ? (0, 0) : (store + 1, GetAppChannelChild(channel, stores[store]));
    }

    /// <summary>Where this installation came from; the device is asked once.</summary>
    public ChannelInfo GetChannelInfoStatic_Override()
    {
        if (channelInfo != null) return channelInfo;
        Dictionary<string, object?>? data = Util.DataParse(GetChannelInfoStatic());
        return channelInfo = new()
        {
            chnlAzb = data.Text("chnlAzb"),
            chnlAb = data.Text("chnlAb"),
            chnlFlag = data.Text("chnlFlag"),
            chnlCountry = data.Text("chnlCountry"),
        };
    }

    /// <summary>Asks where the player is.</summary>
    /// <param name="CallBack">Told the country's code, later; the device's own when nobody else knows it.</param>
    public void GetOnlineOsCountryCode_Override(Action<string> CallBack)
    {
        OsCountryCodeCallBack = CallBack;
        GetOnlineOsCountryCode();
    }

    protected internal override bool Hear(string message, string text)
    {
        if (message != "OnlineIsoCountryCodeCallback") return false;
        CLog.SDKLog("AppInfo:收到设备地区回调：" + text);
        string country = Util.DataParse(text).Text("result");
        if (country == "")
        {
            CLog.SDKLog("AppInfo:通过在线参数获取的设备地区为null，调用本地的：");
            country = GetOsCountryCode() ?? "";
        }
        OsCountryCodeCallBack?.Invoke(country);
        return true;
    }

    private static int GetAppChannelChild(string Channel, string key) =>
        int.TryParse(Channel.Replace(key, ""), NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : 0;
}

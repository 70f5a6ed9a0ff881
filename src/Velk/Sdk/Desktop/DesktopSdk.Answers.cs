using System.Globalization;
using System.Text.Json;

namespace Velk.Sdk;

// What the desktop answers. Whatever is missing here is absent.
public sealed partial class DesktopSdk
{
    private const int Connected = 1;
    private const int ByAdvertisement = 1;
    private const int OwnHome = 1;
    private const int NoGroup = -1;
    private const long ServerZone = 28_800_000;

    private CultureInfo Culture => game.Device.Culture;

    private string Country => Settings.country != "" ? Settings.country : new RegionInfo(Culture.IsNeutralCulture ? CultureInfo.CreateSpecificCulture(Culture.Name).Name : Culture.Name).TwoLetterISORegionName;

    private long UtcMilliseconds => game.Settings.Calendar.GetUtcNow().ToUnixTimeMilliseconds();

    private bool HasVideos => Settings.video != VideoOutcome.None;

    private Dictionary<string, Func<object?[], object?>> Answers() => new()
    {
        ["getPackageName"] = _ => game.Settings.Product.Identifier,
        ["getVersionName"] = _ => game.Settings.Product.Version,
        ["getInstallVersion"] = _ => game.Settings.Product.Version,
        ["isInstallVersion"] = _ => true,
        ["getAppChannel"] = _ => "google",
        ["getAppChannelId"] = _ => game.Preferences.GetInt("Device.Channel", NoGroup),
        ["setAppChannelId"] = args => Do(() => game.Preferences.Set("Device.Channel", (int)args[0]!)),
        ["getChannelInfoStatic"] = _ => """{"chnlAzb":"","chnlAb":"","chnlFlag":"","chnlCountry":""}""",
        ["isDebugVersion"] = _ => IsTestBuild,
        ["isSupportLogStatic"] = _ => IsTestBuild,
        ["getGameHomePageEngineStatic"] = _ => OwnHome,

        ["getDeviceId"] = _ => DeviceId,
        ["getUUID"] = _ => DeviceId,
        ["getPhoneInfo"] = _ => $"{game.Device.OperatingSystem} {game.Device.Model}",
        ["getScreenWidth"] = _ => (int)game.Screen.Width,
        ["getScreenHeight"] = _ => (int)game.Screen.Height,
        ["getSystemLanguage"] = _ => DeviceLanguage.Code == DeviceLanguage.SimplifiedChinese ? 1 : 0,
        ["getLocaleLanguageCode"] = _ => DeviceLanguage.Code,
        ["getLocaleCountryCode"] = _ => DeviceCountry.Code(Country),
        ["getDeviceLocalStatic"] = _ => DeviceCountry.Code(Country),
        ["getOsCountryCode"] = _ => Country,

        ["getNetworkingStateStatic"] = _ => Settings.isOffline ? 0 : Connected,
        ["getNetworkTypeStatic"] = _ => Settings.isOffline ? "" : "wifi",
        ["isWifi"] = _ => !Settings.isOffline,
        ["getGameBizDomainStatic"] = _ => Settings.server,
        ["getServerTimeStatic"] = _ => Settings.isOffline ? 0L : UtcMilliseconds,
        ["getServerTimeByServerTimeZoneStatic"] = _ => Settings.isOffline ? 0L : UtcMilliseconds + ServerZone,
        ["getDurationTimeStatic"] = _ => (int)game.Clock.RealNow,
        ["getDaysByFirstLaunch"] = _ => DaysSinceFirstRun(),
        ["getOnlineConfigParams"] = args => onlineParameters.GetValueOrDefault((string)args[0]!),
        ["getOnlineConfigParamsByAppVer"] = args => onlineParameters.GetValueOrDefault((string)args[0]!),
        ["getAllOnlineConfigParamsStatic"] = _ => string.Join(", ", onlineParameters.Select(static one => $"{one.Key}={one.Value}")),

        ["isShowVideoStatic"] = _ => HasVideos,
        ["isVideoReadyStatic"] = _ => HasVideos,
        ["isShowShare"] = _ => true,
        ["getShareUrl"] = _ => Settings.shareLink,
        ["showLogin"] = _ => true,
        ["getOrganicInstallStatic"] = _ => ByAdvertisement,
        ["getClipboardMsg"] = _ => game.Device.Clipboard.Text,
        ["copyMsgToClipboard"] = args => Do(() => game.Device.Clipboard.Text = (string?)args[0] ?? ""),
        ["showToast"] = args => Do(() => prompts.ShowToast((string?)args[0] ?? "")),
        ["showExitDialog"] = _ => Do(() => prompts.AskToQuit(() => game.Quit())),
    };

    private string DeviceId
    {
        get
        {
            if (game.Preferences.GetText("Device.Id") is { Length: > 0 } known) return known;
            string id = Guid.NewGuid().ToString("N");
            game.Preferences.Set("Device.Id", id);
            game.Preferences.Save();
            return id;
        }
    }

    private int DaysSinceFirstRun()
    {
        DateTime today = game.Clock.Local.Date;
        if (DateTime.TryParseExact(game.Preferences.GetText("Device.FirstDay"), "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime first))
            return Math.Max(0, (today - first).Days);
        game.Preferences.Set("Device.FirstDay", today.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture));
        return 0;
    }

    private static object? Do(Action action)
    {
        action();
        return null;
    }
}

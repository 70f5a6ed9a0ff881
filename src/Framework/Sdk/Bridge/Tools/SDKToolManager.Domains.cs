using System.Globalization;
using GameFramework;

namespace Velk.Sdk;

// Where the game's servers and files are, and who may see the developers' tools.
public sealed partial class SDKToolManager
{
    private const int MainlandChina = 100;

    /// <summary>Real seconds after which the device counts as none of the testers'.</summary>
    private const float TestModePatience = 10;

    /// <summary>Whether addresses for tests are used.</summary>
    internal bool IsActiveD { get; private set; }

    /// <summary>The device's last word on whether it is one of the testers'.</summary>
    internal bool IntranetResult { get; private set; }

    internal bool IsIntranetCheckOver { get; private set; }

    /// <summary>The address of a service of a game; empty when there is none.</summary>
    public string GetGameBizDomainStatic_Override(string gamename, DType dType, string businessName)
    {
        if (dType == DType.RD)
            return AppSetting.IsJqmNativeMode
                ? DomainIsolationMgr.GetGameDonmain(gamename, businessName)
                : GetGameBizDomainStatic(gamename, businessName) ?? "";
        if (IsActiveD) return GameFrameWorkMono.GetDomainValue(gamename, dType, businessName);
        CLog.SDKLog("要获取测试域名，请打开[NetDType]在线参数");
        return "";
    }

    /// <summary>The server that files come from.</summary>
    public string? GetGameCDNDomainStatic_Override(CdnType cdnType)
    {
        if (AppInfoManager.Instance.GetLocaleCountryCode() != MainlandChina) return GetGameCDNDomainStatic("cdn-xjp");
        return cdnType switch
        {
            CdnType.Old => GetGameCDNDomainStatic("quorelapposs"),
            CdnType.New => GetGameCDNDomainStatic("cdn-hz"),
            _ => null,
        };
    }

    /// <summary>Where this game's asset packages lie.</summary>
    public string GetGameNewCDNDomainByTeam(TeamType teamType)
    {
        string team = teamType switch { TeamType.Team4 => "chuangxin", TeamType.Team5 => "app-vy", _ => "app-3" };
        string stage = GlobalData.IsReleaseVersion ? "Release" : "Test";
        string server = GetGameCDNDomainStatic_Override(CdnType.New) ?? "";
        string address = $"{server}/{team}/{stage}/{AppSetting.MineGameName}/{AppSetting.PlatformName}";
        CLog.SDKLog("获取的CDN地址：" + address);
        return address;
    }

    /// <summary>
    /// Whether the developers' tools may be shown: always in a build for testing, else on testers' devices or when an online
    /// parameter says so.
    /// </summary>
    public async Task<bool> IsCanShowGM()
    {
        if (IsDebugVer) return true;
        (IntranetResult, IsIntranetCheckOver) = (false, false);
        CheckTestModeStatic();
        await Await();
        string? text = AppInfoManager.Instance.GetOnlineConfigParams_Override("gm_tool_param");
        if (string.IsNullOrEmpty(text)) return IntranetResult;
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int value);
        Log.Info("GM在线参数值为" + value);
        if (value != 1) return false;
        ShowToast("警告！，GM在线参数为1");
        return true;
    }

    /// <summary>Ends when the device has said whether it is one of the testers', or does not say it.</summary>
    public async Task Await()
    {
        double end = Game.Clock.RealNow + TestModePatience;
        await Wait.Until(() => IsIntranetCheckOver || Game.Clock.RealNow >= end);
    }

    /// <summary>Reads whether addresses for tests are asked for.</summary>
    private void InitConfig()
    {
        IsActiveD |= AppInfoManager.Instance.GetOnlineConfigParams(SdkDefine.DParam) is not (null or "" or "1");
        if (!IsActiveD) return;
        if (!IsDebugVer)
        {
            ShowToast("错误!，非法的域名获取模式");
            ReportManager.Instance.ReportGetDType();
            return;
        }
        CLog.SDKLog("准备加载域名配置");
        GameFrameWorkMono.ReadDomainConfig();
    }

    private void OnTestModeChecked(string text)
    {
        Log.Info("获取内网情况：" + text);
        if (Util.DataParse(text).Number("code") == 1)
        {
            IntranetResult = true;
            CLog.SetIsShowLog(true);
            if (GlobalData.IsReleaseVersion)
            {
                ShowToast("警告：正式包开启GM模块");
                ReportManager.Instance.ReportGMLogOpen();
            }
        }
        IsIntranetCheckOver = true;
    }
}

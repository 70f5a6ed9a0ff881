using System.Text.Json;
using GameFramework;

namespace Velk.Sdk;

// What the device answers later. Of each kind one listener waits: the one of the last request, which also hears what comes after.
public sealed partial class SDKToolManager
{
    private const int Success = 1;

    public Action<string>? QRcodeCallback;
    public Action<CheckSensitiveReult>? CheckThirdSensitiveInfoCallBack;
    public Action<int, int>? ShowPhotoCameraAuthorizationCallback;
    public Action<string>? fileSelectorCallBack;

    /// <summary>The occasions for codes came: 1 and a list, or another number and none.</summary>
    public event Action<int, List<CDKActivity>?>? CDKActivityInfo;

    /// <summary>A code was made: 1 and the code, or another number and the reason.</summary>
    public event Action<int, string>? GenerateCdk;

    /// <summary>A code was checked: 1 and what it is worth, or another number and nothing.</summary>
    public event Action<int, CDKInfo?>? VerifyCdk;

    /// <summary>A code was used up.</summary>
    public event Action<int, string>? OffCodeCdk;

    /// <param name="callback">Gets the path of the picture.</param>
    public void createQRcodeAsyncStatic_Override(string content, int widthPix, int heightPix, int padding, Action<string>? callback)
    {
        QRcodeCallback = callback;
        CreateQRcodeAsyncStatic(content, widthPix, heightPix, padding);
    }

    /// <summary>Has words checked before others see them.</summary>
    public void CheckThirdSensitiveInfo_M(string checkInfo, Action<CheckSensitiveReult>? callback, int etype, string scenestr)
    {
        CheckThirdSensitiveInfoCallBack = callback;
        CheckThirdSensitiveInfoStatic(etype, checkInfo, scenestr);
    }

    /// <summary>Asks the player for his photos or his camera.</summary>
    /// <param name="callback">Gets the kind and the answer.</param>
    public void ShowPhotoCameraAuthorizationStatic_Override(int type, Action<int, int>? callback)
    {
        ShowPhotoCameraAuthorizationCallback = callback;
        ShowPhotoCameraAuthorizationStatic(type);
    }

    /// <summary>Lets the player choose a file.</summary>
    /// <param name="callback">Gets its path; empty when he chose none.</param>
    public void FileSelector(string fileFormat, Action<string>? callback)
    {
        fileSelectorCallBack = callback;
        FileSelectorStatic(fileFormat);
    }

    /// <returns>Whether the message is an answer to one of these requests.</returns>
    private bool HearAnswer(string message, string text)
    {
        switch (message)
        {
            case "createQRcodeCallback": QRcodeCallback?.Invoke(text); return true;
            case "checkThirdSensitiveInfoCallback": OnWordsChecked(text); return true;
            case "showPhotoCameraAuthorizationCallback": OnPhotosAllowed(text); return true;
            case "serverFileSelectorCallBack":
                CLog.SDKLog("serverFileSelectorCallBack：" + text);
                fileSelectorCallBack?.Invoke(Util.DataParse(text).Text("path"));
                return true;
            case "redeemGetAllInfoCallback": OnCodeActivities(text); return true;
            case "redeemGetCodeCallback": TellCode(GenerateCdk, "生成CDK回调：", text); return true;
            case "redeemVerifyCodeCallback": OnCodeChecked(text); return true;
            case "redeemOffCodeCallback": TellCode(OffCodeCdk, "核销CDK回调：", text); return true;
            default: return false;
        }
    }

    /// <summary>Words whose check cannot be read are not fine.</summary>
    private void OnWordsChecked(string text)
    {
        CLog.SDKLog("checkThirdSensitiveInfoCallback回调：" + text);
        var result = new CheckSensitiveReult();
        try
        {
            string inner = RecordJson.Read<Dictionary<string, string?>>(text)?.GetValueOrDefault("result") ?? throw new JsonException("There is no result.");
            result.IsOk = RecordJson.Read<SensitiveCheckAnswer>(inner) is { code: "200", data.levelFlag: true };
        }
        catch (JsonException error)
        {
            Log.Warning("解析checkThirdSensitiveInfoCallback回调数据异常：" + error.Message);
        }
        CheckThirdSensitiveInfoCallBack?.Invoke(result);
    }

    private void OnPhotosAllowed(string text)
    {
        Dictionary<string, object?>? data = Util.DataParse(text);
        Log.Info($"解析相机/相册权限申请回调：videoFlag[{data.Text("type")}] result[{data.Text("result")}] ");
        ShowPhotoCameraAuthorizationCallback?.Invoke(data.Number("type"), data.Number("result"));
    }

    private void OnCodeActivities(string text)
    {
        (int code, string list) = ReadCodeAnswer("CDK活动相关信息回调：", text);
        if (code != Success) CDKActivityInfo?.Invoke(code, null);
        else if (!Util.IsArray(list)) Log.Info("解析CDK活动信息错误=====" + text);
        else CDKActivityInfo?.Invoke(code, [.. Util.DataParses(list).Select(static one => new CDKActivity { id = one.Number("id"), name = one.Text("name") })]);
    }

    private void OnCodeChecked(string text)
    {
        (int code, string message) = ReadCodeAnswer("校验CDK回调：", text);
        if (code != Success)
        {
            VerifyCdk?.Invoke(code, null);
            return;
        }
        Dictionary<string, object?>? data = Util.DataParse(message);
        VerifyCdk?.Invoke(code, new()
        {
            id = data.Number("id"),
            rewardType = data.Number("rewardType"),
            status = data.Number("status"),
            codeType = data.Text("codeType"),
            createTime = data.Text("createTime"),
            dateType = data.Text("dateType"),
            deviceId = data.Text("deviceId"),
            endDate = data.Text("endDate"),
            extraParam = data.Text("extraParam"),
            name = data.Text("name"),
            startDate = data.Text("startDate"),
        });
    }

    private static void TellCode(Action<int, string>? listeners, string title, string text)
    {
        (int code, string message) = ReadCodeAnswer(title, text);
        listeners?.Invoke(code, message);
    }

    private static (int Code, string Message) ReadCodeAnswer(string title, string text)
    {
        CLog.SDKLog(title + Secrets.Mask(text));
        Dictionary<string, object?>? data = Util.DataParse(text);
        return (data.Number("code"), data.Text("msg"));
    }
}

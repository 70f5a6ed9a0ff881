using Velk.Sdk;

namespace Velk.Tests.Sdk;

/// <summary>Requests that the device answers later.</summary>
public sealed class RequestTests : SdkTest
{
    private readonly List<string> heard = [];

    public RequestTests()
    {
        ORVSDKManager.InitSDK();
        Tools.CDKActivityInfo += (code, all) => heard.Add($"{code} {(all == null ? "none" : string.Join(',', all.Select(static one => one.id + one.name)))}");
        Tools.GenerateCdk += (code, text) => heard.Add($"made {code} {text}");
        Tools.VerifyCdk += (code, info) => heard.Add($"{code} {(info == null ? "none" : $"{info.id} {info.name} {info.status} '{info.endDate}'")}");
        Tools.OffCodeCdk += (code, text) => heard.Add($"used {code} {text}");
        Play(2);
        Taken();
    }

    [Fact]
    public void The_last_who_asked_hears_every_answer()
    {
        Tools.createQRcodeAsyncStatic_Override("velk", 100, 200, 5, path => heard.Add("first " + path));
        Tools.createQRcodeAsyncStatic_Override("club", 100, 200, 5, path => heard.Add("second " + path));
        Tools.FileSelector("png", path => heard.Add($"file '{path}'"));
        Tools.ShowPhotoCameraAuthorizationStatic_Override(1, (kind, answer) => heard.Add($"{kind} {answer}"));
        Assert.Equal(
            ["createQRcodeAsyncStatic velk 100 200 5", "createQRcodeAsyncStatic club 100 200 5", "fileSelectorStatic png", "showPhotoCameraAuthorizationStatic 1"],
            Taken("create", "file", "showPhoto"));
        Send("createQRcodeCallback", "a.png");
        Send("createQRcodeCallback", "b.png");
        Send("serverFileSelectorCallBack", "{}");
        Send("showPhotoCameraAuthorizationCallback", """{"type":1,"result":"2"}""");
        Send("showPhotoCameraAuthorizationCallback", "no JSON");
        Assert.Equal(["second a.png", "second b.png", "file ''", "1 2", "0 0"], heard);
    }

    [Theory]
    [InlineData("""{"result":"{\"code\":\"200\",\"data\":{\"levelFlag\":true}}"}""", true, false)]
    [InlineData("""{"result":"{\"code\":\"500\",\"data\":{\"levelFlag\":true}}"}""", false, false)]
    [InlineData("""{"result":"{\"code\":\"200\",\"data\":null}"}""", false, false)]
    [InlineData("{}", false, true)]
    [InlineData("""{"result":"no JSON"}""", false, true)]
    public void Words_are_fine_only_when_the_check_says_so(string answer, bool isOk, bool isWarned)
    {
        Tools.CheckThirdSensitiveInfo_M("hello", result => heard.Add($"{result.IsOk}"), 3, "chat");
        Assert.Equal(["checkThirdSensitiveInfoStatic 3 hello chat"], Taken("check"));
        Send("checkThirdSensitiveInfoCallback", answer);
        Assert.Equal([$"{isOk}"], heard);
        Assert.Equal(isWarned, Log.Exists(static line => line.Contains("回调数据异常")));
    }

    [Theory]
    [InlineData("redeemGetAllInfoCallback", """{"code":1,"msg":"[{\"id\":3,\"name\":\"A\"},{\"id\":\"4\"},5]"}""", "1 3A,4,0")]
    [InlineData("redeemGetAllInfoCallback", """{"code":1,"msg":"[]"}""", "1 ")]
    [InlineData("redeemGetAllInfoCallback", """{"code":1,"msg":"[{"}""")]
    [InlineData("redeemGetAllInfoCallback", """{"code":0,"msg":"[]"}""", "0 none")]
    [InlineData("redeemGetCodeCallback", """{"code":1,"msg":"XY"}""", "made 1 XY")]
    [InlineData("redeemVerifyCodeCallback", """{"code":1,"msg":"{\"id\":9,\"name\":\"N\"}"}""", "1 9 N 0 ''")]
    [InlineData("redeemVerifyCodeCallback", """{"code":7,"msg":"{}"}""", "7 none")]
    [InlineData("redeemOffCodeCallback", "no JSON", "used 0 ")]
    public void Codes_for_presents_are_told_to_all_who_listen(string message, string answer, params string[] told)
    {
        Send(message, answer);
        Assert.Equal(told, heard);
    }
}

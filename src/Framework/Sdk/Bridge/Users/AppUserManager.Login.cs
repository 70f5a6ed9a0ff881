using System.Text.Json;
using GameFramework;

namespace Velk.Sdk;

// What the device and the game's server say of the player's login.
public sealed partial class AppUserManager
{
    /// <summary>Told the next login's result, once.</summary>
    private Action<int, string>? LoginCallBack;

    /// <summary>Whether the server keeps the player's saves too.</summary>
    public static bool IsUseServer => ILoginProcedure.accountType > AccountType.None && !ILoginProcedure.IsLoginInvalid;

    /// <summary>Logs the player in; null while the game has no server.</summary>
    public ILoginProcedure? LoginProcedure;

    /// <summary>The device's account centre cancelled the account.</summary>
    public event Action? SDKLoginOutUserOver;

    /// <summary>Whether the player can log in.</summary>
    public bool ShowLogin_Override() => !AppSetting.IsVersionPackage && ShowLogin();

    /// <summary>Lets the device log the player in; the result goes to <see cref="LoginProcedure"/>.</summary>
    /// <param name="inOrOut">1 to log in, 0 to change the account.</param>
    public void Login(int inOrOut) => LoginComStatic(inOrOut);

    /// <param name="callback">Told 1 and the user, or 0.</param>
    /// <inheritdoc cref="Login"/>
    public void LoginComStatic_Override(int inOrOut, Action<int, string> callback)
    {
        LoginCallBack = callback;
        LoginComStatic(inOrOut);
    }

    private void HttpServerErrorCode(object[] args)
    {
        if (args is not [int code, _, ..]) return;
        if (code is not (HttpErrorCode.TOKEN_NO or HttpErrorCode.TOKEN_INVALID or HttpErrorCode.TOKEN_Replaced)) return;
        ILoginProcedure.IsLoginInvalid = true;
        LoginProcedure?.LoginInvalid();
        LoginProcedure?.LoginInvalid(code);
    }

    private void OnLogin(string text)
    {
        if (CLog.IsOn(LogTAG.SDK)) CLog.SDKLog("Login:收到登陆回调" + Secrets.Mask(text));
        Dictionary<string, object?>? data = Util.DataParse(text);
        (int code, string user) = (data.Number("code"), data.Text("userInfo"));
        Action<int, string>? answer = LoginCallBack;
        LoginCallBack = null;
        if (LoginProcedure == null) CLog.Warning("登录流程为null");
        else LoginProcedure.loginCallback(code, user);
        answer?.Invoke(code, user);
    }

    private void OnServerLogin(string text)
    {
        if (CLog.IsOn(LogTAG.SDK)) CLog.SDKLog("Login:收到3.0登陆回调" + Secrets.Mask(text));
        int type = Util.DataParse(text).Number("type");
        LoginProcedure?.loginCallback3p0(type, type == 1 ? ReadServerUser() : null);
    }

    private LoginUserData ReadServerUser()
    {
        SDKLoginInfo info = ReadLoginInfo();
        CLog.Log("Login:解析SDK用户信息");
        var user = new LoginUserData { userId = info.userId, deviceId = info.userInfo?.deviceId };
        if (info.accountInfo is [var account, ..]) user.type = KindOf(account);
        else CLog.Error("Login:登录异常，SDK返回的accountInfo账号信息为空");
        if (user.IsGuest)
        {
            CLog.Log("Login:当前账号是游客，设备ID作为userid");
            user.userId = user.deviceId;
        }
        CLog.Log($"Login:登录用户信息 type[{user.type}]  userId[{user.userId}]  deviceId[{user.deviceId}]");
        return user;
    }

    private SDKLoginInfo ReadLoginInfo()
    {
        try
        {
            return RecordJson.Read<SDKLoginInfo>(ServerLoginGetUserInfoStatic() ?? "{}") ?? new();
        }
        catch (JsonException damaged)
        {
            CLog.Error("What the account centre tells of the player cannot be read: " + damaged.GetType().Name);
            return new();
        }
    }

    private static string? KindOf(SDKLoginInfo.AccountInfo account) => (account.type * 10 + account.subType) switch
    {
        21 => "2",
        22 => "1",
        23 => "7",
        27 => "8",
        28 => "11",
        50 => LoginUserData.Guest,
        _ => null,
    };

    private void OnAccountCancelled()
    {
        CLog.DefaultLog("收到注销回调：serverLoginUserOverCallBack");
        SDKLoginOutUserOver?.Invoke();
        LoginProcedure?.SdkLinginOutCallBack();
        LocalFileCipher.ClearLocalData();
    }

    private void OnLoggedOut()
    {
        CLog.DefaultLog("收到登出回调：serverLoginStateExitCallBack");
        LocalFileCipher.ClearLocalData();
        Game.Quit();
    }
}

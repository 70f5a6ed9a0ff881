namespace Velk.Sdk;

/// <summary>How the device logged the player in.</summary>
/// <param name="Code">1 when it did.</param>
/// <param name="UserData">See <see cref="Util.ResolveUserInfo"/>.</param>
public sealed record SdkLoginCallBackInfo(int Code, string UserData);

/// <summary>What the server learns of the device; the names are those of its JSON.</summary>
public sealed class LoginExt
{
    public string? os;
    public string? network;
    public string? device;
    public string? appver;
    public string? deviceModel;
    public string? nickName;
    public string? platform;
    public string? channel;
    public string? country;
}

/// <summary>The server's answer to binding a guest's account to a user.</summary>
public sealed class ResponseCutoverLoginData : IResponseData
{
    public Data? data;

    public sealed class Data
    {
        public long uid;
        public string? userId;
        public string? token;
        public string? param;
        public string? lobbyHost;
    }
}

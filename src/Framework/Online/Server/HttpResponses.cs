namespace Velk.Sdk;

/// <summary>What every answer of the game's server begins with.</summary>
public class IResponseData
{
    /// <summary>0 for success; see also <see cref="HttpErrorCode"/>.</summary>
    public int code;

    public string? msg;
}

/// <summary>An answer with what was asked for, which only a success needs to have.</summary>
public sealed class ResponseData<T> : IResponseData where T : class
{
    public T? data;
}

public sealed class ServerTimeResponse
{
    public long nowTime;
}

public sealed class ResponseLoginInfo
{
    public long uid;
    public string? shortId;
    public bool isNewPlayer;
    public bool isDataUploaded;
    public bool isNewDevice;
    public string? userId;
    public string? attachment;
    public string? token;
    public string? userExt;
    public string? openId;
    public int lobby;
    public int[]? haroute;
    public string? lobbyHost;
    public string? param;
}

/// <summary>The versions that the server has now, by data key.</summary>
public sealed class UploadPlayerDataResponse
{
    public Dictionary<string, int>? version;
}

public sealed class GetPlayerDataResponse
{
    public Dictionary<string, string>? data;
    public Dictionary<string, int>? version;
}

public sealed class OtherPlayerDataResponse
{
    public long uid;
    public Dictionary<string, string>? data;
}

public sealed class BindResponse
{
    public long uid;
    public string? userId;
    public string? token;
}

public sealed class LoginOutResponse
{
    public long timeUnReg;
    public long uid;

    /// <summary>2 when the account is cancelled.</summary>
    public int state;

    public string? userId;
}

public sealed class ResponseGetAttachement
{
    public List<UserAttachment>? list;
}

public sealed class UserAttachment
{
    public string? attachment;
    public string? userId;
}

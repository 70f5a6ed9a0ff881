using static Velk.Sdk.HttpProtocolType;

namespace Velk.Sdk;

/// <summary>Where a request goes and who reads its answer.</summary>
/// <param name="Path">Follows the server's address; empty when the server does not know it.</param>
internal sealed record HttpProtocol(HttpProtocolType Id, string Path, Action<string> Answer)
{
    public static readonly HttpProtocol[] All =
    [
        new(Heart, "", Ignore),
        new(ServerTime, "/sys/nowTime", HttpNetAcion.ServerTimeNetAction),
        new(Login, "/auth/login", HttpNetAcion.LoginNetAction),
        new(UpLoadPlayerData, "/data/private/update", HttpNetAcion.UpLoadPlayerDataNetAction),
        new(GetAllPlayerData, "/data/private/getall", Ignore),
        new(GetPlayerData, "/data/private/get", HttpNetAcion.GetPlayerDataNetAction),
        new(DeletePlayerData, "/data/private/delete", Ignore),
        new(GetOtherPlayerData, "/data/visit/get", HttpNetAcion.GetOtherPlayerDataNetAction),
        new(UploadCommonData, "/data/public/update", Ignore),
        new(GetCommonData, "/data/public/get", Ignore),
        new(DeleteCommonData, "/data/public/delete", Ignore),
        new(HttpProtocolType.Version, "/data/private/version", HttpNetAcion.ReceiveGameDataVersion),
        new(UserIsExists, "/data/private/exists", Ignore),
        new(CutoverLogin, "/data/bind", HttpNetAcion.ReceiveCutoverLoginData),
        new(LoginOut, "/data/unreg", HttpNetAcion.LoginOutNetAction),
        new(UploadUserExt, "/data/user/ext", Ignore),
        new(LoginForcedBind, "/auth/unsafe/bind", HttpNetAcion.ReceiveForcedBind),
        new(DataUploaded, "/data/user/uploaded", HttpNetAcion.DataUploadedNetAction),
        new(GetUserAttachment, "/data/attachment/get", HttpNetAcion.ReceiveUserAttachment),
    ];

    /// <summary>Those that <see cref="HttpManager.Send"/> knows; the others belong to the <see cref="LoginTransmitter"/>.</summary>
    public bool IsCommon => Id <= LoginForcedBind;

    /// <summary>Its full address; empty without a server.</summary>
    public string Under(string baseUrl) => baseUrl == "" || Path == "" ? "" : baseUrl + Path;

    private static void Ignore(string json) { }
}

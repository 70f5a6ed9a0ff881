using GameFramework;

namespace Velk.Sdk;

/// <summary>
/// Asks the game's server for all that belongs to a player. Saves often come in bursts, so they gather for a few frames
/// and leave together, each model's last text.
/// </summary>
public sealed class LoginTransmitter : BaseHttpNetTransmitter
{
    private const int FramesToGather = 3;

    private Dictionary<string, string> uploads = [];
    private int framesLeft;

    public override void InitProtocol()
    {
        foreach (HttpProtocol row in HttpProtocol.All)
            if (row.Path != "") AddHttpProtocol(row.Id, row.Under(BaseUrl), row.Answer);
    }

    public override void Update()
    {
        if (uploads.Count == 0 || framesLeft-- > 0) return;
        Dictionary<string, string> gathered = uploads;
        uploads = [];
        UploadPlayerData(gathered);
    }

    /// <summary>Sends a model's text soon.</summary>
    public void RequestUploadQueue(string key, string json)
    {
        if (uploads.Count == 0) framesLeft = FramesToGather;
        uploads[key] = json;
    }

    /// <summary>Sends the texts of models at once.</summary>
    /// <param name="datas">By data key.</param>
    public void UploadPlayerData(Dictionary<string, string> datas) =>
        Send(HttpProtocolType.UpLoadPlayerData, new RequestSendGameData { Datas = datas });

    public void RequestServerTime() => Send(HttpProtocolType.ServerTime);

    public void RequestPlayerData(string[] keys) => Send(HttpProtocolType.GetPlayerData, new RequestList { keys = keys });

    public void GetOtherPlayerData(long uid, string[] keys) =>
        Send(HttpProtocolType.GetOtherPlayerData, new RequestOtherList { uid = uid, keys = keys });

    public void RequestDataVersion(string[] keys) => Send(HttpProtocolType.Version, new RequestList { keys = keys });

    /// <summary>Asks for the versions of all that the server keeps.</summary>
    public void RequestAllDataVersions() =>
        RequestDataVersion([.. DataManagerPool.Instance.Models?.Values.Where(model => model.AutoSyn).Select(model => model.DataKey) ?? []]);

    /// <summary>Binds the guest's progress to the account of a user.</summary>
    public void RequestCutoverLoginData(string userId, string guestUserId, long guestUid) =>
        Send(HttpProtocolType.CutoverLogin, new CutoverLoginData { userId = userId, guestUserId = guestUserId, guestUid = guestUid });

    /// <summary>Has it bound by force.</summary>
    public void RequestCutoverLoginData(string userId, string guestUserId, long guestUid, bool keepGuestUserId, string attachment) =>
        Send(HttpProtocolType.LoginForcedBind, new CutoverLoginData
        {
            userId = userId, guestUserId = guestUserId, guestUid = guestUid, keepGuestUserId = keepGuestUserId, attachment = attachment,
        });

    /// <summary>Cancels the account of a user.</summary>
    public void RequestLoginOut(int mode, string userId) => Send(HttpProtocolType.LoginOut, new LoginOutData { mode = mode, userId = userId });

    public void UploadUserExtNet(string userExt) => Send(HttpProtocolType.UploadUserExt, new UploadUserExtData { userExt = userExt });

    public void RequestDataUploaded() => Send(HttpProtocolType.DataUploaded);

    public void GetUserAttachment() => Send(HttpProtocolType.GetUserAttachment);
}

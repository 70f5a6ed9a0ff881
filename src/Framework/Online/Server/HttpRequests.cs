namespace Velk.Sdk;

/// <summary>A record that goes to the game's server as JSON.</summary>
public interface IRequesData;

public sealed class RequestLogin : IRequesData
{
    public string? userId;
    public string? userCategory;
    public string? userExt;
    public string? phone;
    public string? channel;

    /// <summary>Describes the device, as JSON of its own.</summary>
    public string? env;

    public string? packVersion;
    public string? deviceID;
    public string? packId;
    public string? os;
}

public sealed class RequestSendGameData : IRequesData
{
    /// <summary>The whole text of each model, by its data key.</summary>
    public Dictionary<string, string> Datas = [];
}

public sealed class RequestList : IRequesData
{
    public string[] keys = [];
}

public sealed class RequestOtherList : IRequesData
{
    public long uid;
    public string[] keys = [];
}

/// <summary>Binds a guest's progress to an account.</summary>
public sealed class CutoverLoginData : IRequesData
{
    public string? userId;
    public string? guestUserId;
    public long guestUid;
    public bool keepGuestUserId;
    public string? attachment;
}

public sealed class LoginOutData : IRequesData
{
    public int mode;
    public string? userId;
}

public sealed class UploadUserExtData : IRequesData
{
    public string? userExt;
}

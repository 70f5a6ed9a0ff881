namespace Velk.Sdk;

/// <summary>A login: what the server answered to it, and the user of the device for whom it was.</summary>
public sealed class LoginUseInfo
{
    /// <summary>The server's number for the account.</summary>
    public long Uid;

    public string? shortId;

    /// <summary>Whether the account began with this login.</summary>
    public bool IsNewPlayer;

    public bool IsNewDevice;
    public string? UserId;
    public string? Token;
    public string? userExt;
    public string? OpenId;
    public int[]? haroute;
    public int Lobby;
    public string? LobbyHost;
    public string? Param;
    public LoginUserData? sdkUserData;
}

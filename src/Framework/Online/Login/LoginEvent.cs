namespace Velk.Sdk;

/// <summary>Messages of the login.</summary>
public static class LoginEvent
{
    /// <summary>[int]: a <see cref="User_LoginProgress"/>.</summary>
    public const string LoginProgress = "LoginProgress";

    /// <summary>The device asks who is to play.</summary>
    public const string CutOverLogin = "CutOverLogin";
}

namespace Velk.Sdk;

/// <summary>What can happen to a login; only the step that it is at hears it.</summary>
public static class LoginFSMEvent
{
    public const int GoCheckServerConnection = 1;
    public const int GoLoginSdk = 2;
    public const int GoCutoverLogin = 3;

    /// <summary>With a <see cref="SdkLoginCallBackInfo"/>.</summary>
    public const int LoginCallback = 4;

    /// <summary>The account is no more.</summary>
    public const int LoginOut = 5;

    /// <summary>With a bool: whether the account takes the guest's progress over; null when the player wants neither.</summary>
    public const int LoginBindResult = 6;

    /// <summary>The server refuses the login.</summary>
    public const int LoginInvalid = 7;
}

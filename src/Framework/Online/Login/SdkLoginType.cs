namespace Velk.Sdk;

/// <summary>What a login is for. Reports carry these numbers.</summary>
public enum SdkLoginType
{
    /// <summary>Somebody else is to play.</summary>
    CutoverLogin = 0,

    Login = 1,
}

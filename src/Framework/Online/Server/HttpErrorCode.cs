namespace Velk.Sdk;

/// <summary>What the game's server answers when it does not accept the player's login.</summary>
public static class HttpErrorCode
{
    public const int TOKEN_NO = 1004;
    public const int TOKEN_INVALID = 1006;

    /// <summary>The player has logged in somewhere else since.</summary>
    public const int TOKEN_Replaced = 1019;
}

namespace Velk.Sdk;

/// <summary>How the player is logged in. Up to <see cref="OnlyLogin"/> nothing is saved, above <see cref="None"/> the server keeps the saves too.</summary>
public enum AccountType
{
    TryGame = 1,
    OnlyLogin = 2,
    None = 10,
    Tourist = 11,
    Account = 12,
}

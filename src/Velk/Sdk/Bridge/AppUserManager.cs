namespace Velk.Sdk;

/// <summary>The player's account; nobody is logged in yet.</summary>
public sealed class AppUserManager
{
    private static readonly PerGame<AppUserManager> instance = new(static () => new());

    public static AppUserManager Instance => instance.Value;

    /// <summary>Logs the player in; null while no game does so.</summary>
    public ILoginProcedure? LoginProcedure;

    /// <summary>Whether the server keeps the player's saves too.</summary>
    public static bool IsUseServer => ILoginProcedure.accountType > AccountType.None && !ILoginProcedure.IsLoginInvalid;

    public void ShowUpdateDalogStatic() { }
}

namespace Velk.Sdk;

/// <summary>The player's account; nobody is logged in yet.</summary>
public sealed class AppUserManager
{
    private static readonly PerGame<AppUserManager> instance = new(static () => new());

    public static AppUserManager Instance => instance.Value;

    /// <summary>Logs the player in; null while no game does so.</summary>
    public ILoginProcedure? LoginProcedure;

    /// <summary>Decides when the player is asked for a rating.</summary>
    public IDriveEvaluateProcedure? driveEvaluate;

    /// <summary>Whether the server keeps the player's saves too.</summary>
    public static bool IsUseServer => ILoginProcedure.accountType > AccountType.None && !ILoginProcedure.IsLoginInvalid;

    public void ShowUpdateDalogStatic() { }

    /// <summary>Asks for a rating, if it is a good moment.</summary>
    /// <returns>Whether the player was asked.</returns>
    public bool ShowEvaluate_M(Action? onClosed) => false;

    public void CloseAntiAddiction() { }
}

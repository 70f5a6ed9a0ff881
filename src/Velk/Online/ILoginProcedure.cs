using GameFramework;

namespace Velk.Sdk;

/// <summary>How a game logs its player in; no game does so yet.</summary>
public abstract class ILoginProcedure
{
    private static readonly PerGame<AccountType> account = new(static () => AccountType.None);
    private static readonly PerGame<bool> isLoginInvalid = new();

    private bool isLogining;

    public static ref AccountType accountType => ref account.Value;

    /// <summary>Whether the server refused the login since.</summary>
    public static ref bool IsLoginInvalid => ref isLoginInvalid.Value;

    /// <summary>Whether a login runs; meanwhile nothing is saved as a whole.</summary>
    public bool IsLogining
    {
        get => isLogining;
        protected set
        {
            isLogining = value;
            DataManagerPool.SetSaveDisabled(value);
        }
    }
}

using GameFramework;

namespace Velk.Sdk;

/// <summary>How a game logs its player in.</summary>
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

    /// <summary>Names the game's server, once.</summary>
    public abstract void Init(string baseUrl, string appVersion);

    /// <summary>The server refused the login.</summary>
    public virtual void LoginInvalid() { }

    /// <summary>The device's account centre cancelled the account.</summary>
    public virtual void SdkLinginOutCallBack() { }

    /// <inheritdoc cref="LoginInvalid()"/>
    public virtual void LoginInvalid(int code) { }

    /// <summary>The device has logged the player in, or not.</summary>
    /// <param name="code">1 when it has.</param>
    /// <param name="userData">See <see cref="Util.ResolveUserInfo"/>.</param>
    public abstract void loginCallback(int code, string userData);

    /// <inheritdoc cref="loginCallback"/>
    public virtual void loginCallback3p0(int code, LoginUserData? user) { }
}

namespace Velk.Sdk;

/// <summary>The player's account; nobody is logged in yet.</summary>
public sealed class AppUserManager
{
    private static readonly PerGame<AppUserManager> instance = new(static () => new());

    public static AppUserManager Instance => instance.Value;

    public void ShowUpdateDalogStatic() { }
}

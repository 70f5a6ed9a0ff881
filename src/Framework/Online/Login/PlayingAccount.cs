using GameFramework;

namespace Velk.Sdk;

/// <summary>
/// Who plays: his account, how he is logged in to it, and the token by which the server knows him. The folder of his saves and
/// what the models hold follow the account. A login changes all of it here and at once, so that no save can reach anybody else.
/// </summary>
/// <param name="UserId">Empty for one who plays without an account.</param>
/// <param name="IsRefused">Whether the server refuses the token.</param>
public sealed record PlayingAccount(string UserId, AccountType Type, string Token, bool IsRefused = false)
{
    public static PlayingAccount Present =>
        new(GlobalData.LoginUserID, ILoginProcedure.accountType, HttpManager.Instance.LoginToken, ILoginProcedure.IsLoginInvalid);

    /// <summary>Makes him the one who plays. What the models hold of another account must be on the disk by now.</summary>
    /// <param name="keepsModels">Whether they stay as they are.</param>
    public void Play(bool keepsModels = false)
    {
        HttpManager.Instance.SetLoginToken(Token);
        (ILoginProcedure.accountType, ILoginProcedure.IsLoginInvalid) = (Type, IsRefused);
        if (UserId == GlobalData.LoginUserID) return;
        GlobalData.LoginUserID = UserId;
        GamePath.Instance.ReshMineGameDataPath();
        if (!keepsModels) DataManagerPool.Instance.Reload();
    }

    /// <summary>Without the token, which no log may hold.</summary>
    public override string ToString() => $"{Type} {UserId}";
}

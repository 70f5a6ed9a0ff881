using GameFramework;
using Velk.Sdk;

namespace Velk.Tests.Sdk;

public sealed class UtilTests : SdkTest
{
    [Fact]
    public void What_the_device_sends_is_read_with_patience()
    {
        Dictionary<string, object?>? data = Util.DataParse("""{"text":"a","whole":3000000000,"half":0.5,"yes":true,"no":null,"list":[1,{"a":2}]}""");
        Assert.Equal(["a", "3000000000", "0.5", "True", "", ""], new[] { "text", "whole", "half", "yes", "no", "absent" }.Select(key => data.Text(key)));
        Assert.All(new[] { null, "", "[1]", "7", "{broken", "text" }, static text => Assert.Null(Util.DataParse(text)));
        Assert.Empty(Util.DataParse("{}")!);
        Assert.Equal([1, 0], Util.DataParses("""[{"a":1},5]""").Select(static one => one?.Count ?? 0));
        Assert.Empty(Util.DataParses("{}"));
    }

    [Fact]
    public void A_user_is_read_from_pairs()
    {
        LoginUserData user = Util.ResolveUserInfo("{userId=42, nickName=a=b, userId=7, nonsense, icon=}")!;
        Assert.Equal(("42", "a=b", "", ""), (user.userId, user.nickName, user.icon, user.email));
        Assert.Null(Util.ResolveUserInfo(""));
    }

    [Fact]
    public void The_player_who_is_logged_in_is_kept_enciphered()
    {
        Assert.Null(Util.ReadLoginUserInfo());
        Util.SaveLoginUserInfo(new() { userId = "42", password = "secret" });
        string file = GamePath.Instance.UserDataPath + "LoginUserInfo.txt";
        Assert.DoesNotContain("secret", File.ReadAllText(file));
        Assert.Equal(("42", "secret", null), (Util.ReadLoginUserInfo()!.userId, Util.ReadLoginUserInfo()!.password, Util.ReadLoginUserInfo()!.icon));
        using (new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.None)) Assert.Null(Util.ReadLoginUserInfo());
        File.WriteAllText(file, "damaged by somebody");
        Assert.Null(Util.ReadLoginUserInfo());
        Util.DeleteSDKCashInfo();
        Assert.False(File.Exists(file));
    }
}

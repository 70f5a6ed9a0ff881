using GameFramework;
using Velk.Sdk;

namespace Velk.Tests.Framework;

public sealed class GlobalDataTests : GameTest
{
    public GlobalDataTests() => UserDataPrefs.OnInit();

    [Fact]
    public void Stored_values_have_their_own_keys_and_defaults()
    {
        Assert.Equal((1f, 0, -1, ""), (GlobalData.MusicGameVolume, GlobalData.Vibration, GlobalData.LastShowEvaluateUIDay, GlobalData.LoginUserID));
        var properties = typeof(GlobalData).GetProperties().Where(property => property.CanWrite && property.Name is not ("HideVideo" or "JumpVideo")).ToArray();
        for (int i = 0; i < properties.Length; i++)
            properties[i].SetValue(null, properties[i].PropertyType == typeof(string) ? $"{i}" : Convert.ChangeType(i, properties[i].PropertyType));
        for (int i = 0; i < properties.Length; i++) Assert.Equal($"{i}", $"{properties[i].GetValue(null)}");
        Assert.Equal(UserDataPrefs.GetString(UserDataKey.LoginUserID), GlobalData.LoginUserID);
        Assert.Equal(UserDataPrefs.GetInt(UserDataKey.LoginUserID), GlobalData.IsSynLocalData);
    }

    [Fact]
    public void Another_day_is_told_once()
    {
        var days = new List<object?[]>();
        MsgDispatcher.AddEventListener(GlobalEventType.GameEnterNewDay, args => days.Add([.. args]));
        GlobalData.Day = 3;
        GlobalData.CheckNewDay();
        GlobalData.CheckNewDay();
        Assert.Equal([GlobalData.InstallDay, 3], Assert.Single(days));
    }

    [Fact]
    public void Testers_switches_are_off_in_a_released_game()
    {
        (GlobalData.HideVideo, GlobalData.JumpVideo) = (true, true);
        Assert.Equal((false, false), (GlobalData.HideVideo, GlobalData.JumpVideo));
        SDKToolManager.Instance.IsDebugVer = true;
        Assert.Equal((true, true), (GlobalData.HideVideo, GlobalData.JumpVideo));
    }
}

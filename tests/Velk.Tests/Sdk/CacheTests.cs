using GameFramework;
using Velk.Sdk;

namespace Velk.Tests.Sdk;

public sealed class CacheTests : SdkTest
{
    private static string Folder => GamePath.Instance.UserDataPath;

    [Fact]
    public void The_first_run_makes_a_number_for_the_device_which_stays()
    {
        CashDataUtility.LoadCashData();
        string id = AppInfoManager.Instance.Dev_ID!;
        Assert.Matches("^[0-9a-f]{32}[0-9]{13}$", id);
        Assert.False(File.Exists(Folder + "GlobalCashData.txt"));
        CashDataUtility.SDKGlobalCashData.GameIsplayed.Add("打球");
        CashDataUtility.SaveGlobalCashData();
        Assert.Equal($$"""{"GameIsplayed":["打球"],"lastGameName":"","dev_id":"{{id}}"}""", File.ReadAllText(Folder + "GlobalCashData.txt"));
        CashDataUtility.SDKGlobalCashData.dev_id = null;
        CashDataUtility.LoadCashData();
        Assert.Equal(id, AppInfoManager.Instance.Dev_ID);
    }

    [Theory]
    [InlineData("""{"OnceReportKeys":["a"],"StartguideCount":[{"guideId":1,"count":2}]}""", "a")]
    [InlineData("""{"OnceReportKeys":null}""", "")]
    [InlineData("null", "")]
    [InlineData("damaged", "before")]
    public void Each_game_has_a_file_of_its_own(string text, string keys)
    {
        CashDataUtility.SDKCashData.OnceReportKeys.Add("before");
        File.WriteAllText(Folder + "VelkCashData.txt", text);
        File.WriteAllText(Folder + "OtherCashData.txt", """{"OnceReportKeys":["other"]}""");
        CashDataUtility.LoadCashData();
        Assert.Equal(keys, string.Join(' ', CashDataUtility.SDKCashData.OnceReportKeys));
        CashDataUtility.SaveCashData();
        Assert.StartsWith("""{"StartguideCount":[""", File.ReadAllText(Folder + "VelkCashData.txt"));
    }

    [Fact]
    public void A_counter_of_a_tutorial_is_found_or_added()
    {
        List<GuideCashData> counters = [new() { guideId = 1, count = 5 }, new() { guideId = 1 }];
        Assert.Equal((5, 0, 3), (CashData.GetGuideCashData(1, counters)!.count, CashData.GetGuideCashData(2, counters)!.count, counters.Count));
        Assert.Null(CashData.GetGuideCashData(1, null));
    }
}

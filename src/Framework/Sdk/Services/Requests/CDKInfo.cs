namespace Velk.Sdk;

/// <summary>A code for a present, as the server knows it.</summary>
public sealed class CDKInfo
{
    public int id, rewardType, status;
    public string codeType = "", createTime = "", dateType = "", deviceId = "", endDate = "", extraParam = "", name = "", startDate = "";
}

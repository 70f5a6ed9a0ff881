namespace Velk.Sdk;

/// <summary>A notification that the device is to show later.</summary>
public sealed class NotifyData
{
    public string? notifyId;
    public string? content;

    /// <summary>Where the player is, such as "2026-03-14 09:05".</summary>
    public string? startTimeStr;

    public int repeatType;
    public string? endTimeStr;
    public string? title;
    public string? imgUrl;
    public string? mParams;
}

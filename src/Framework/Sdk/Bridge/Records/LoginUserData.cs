namespace Velk.Sdk;

/// <summary>A user of the device's accounts.</summary>
public sealed class LoginUserData
{
    internal const string Guest = "0";

    public string? userId;
    public string? userName;
    public string? password;
    public string? nickName;
    public string? icon;
    public string? phone;
    public string? age;
    public string? gender;
    public string? email;

    /// <summary>The kind of account, such as <see cref="Guest"/>.</summary>
    public string? type;

    public string? openId;
    public string? unionId;
    public string? qq_vipLevel;
    public string? qq_yellowVipLevel;
    public string? city;
    public string? province;
    public string? country;
    public string? lon;
    public string? lat;
    public string? app_version;
    public string? app_name;
    public string? plat;
    public string? ext;
    public string? deviceId;

    internal bool IsGuest => type == Guest;
}

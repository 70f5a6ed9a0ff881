namespace Velk.Sdk;

/// <summary>What the device's account centre tells of a login.</summary>
public sealed class SDKLoginInfo
{
    public List<AccountInfo>? accountInfo;
    public string? status;
    public string? token;
    public string? userId;
    public UserInfo? userInfo;

    public sealed class AccountInfo
    {
        public string? name;
        public string? openId;
        public int subType;
        public int type;
        public string? unionId;
    }

    public sealed class UserInfo
    {
        public string? deviceId;
        public string? fsLogin;
        public string? icon;
        public string? loginDays;
        public string? openId;
        public string? userName;
        public string? userType;
        public bool visitorFlag;
    }
}

namespace Velk.Sdk;

/// <summary>Countries as numbers; those of one number belong together.</summary>
internal static class DeviceCountry
{
    private const int First = 100;
    private const int Other = 999;

    private static readonly string[] Names =
    [
        "CN", "HK MO TW", "JP", "US", "IN", "BR", "MX", "KR", "FR", "PH", "SN", "VE", "AR", "CM", "ES", "CA", "DE", "GB", "IT",
    ];

    /// <param name="name">Two letters.</param>
    public static int Code(string name)
    {
        int at = name.Length == 2 ? Array.FindIndex(Names, names => names.Contains(name, StringComparison.OrdinalIgnoreCase)) : -1;
        return at < 0 ? Other : First + at;
    }
}

using System.Globalization;

namespace Velk.Sdk;

/// <summary>The language of the player's device, as a number.</summary>
internal static class DeviceLanguage
{
    public const int SimplifiedChinese = 1;

    /// <summary>The names of languages at the places of their numbers.</summary>
    private static readonly string[] Names =
    [
        "en", "zh-Hans", "zh-Hant", "fr", "it", "de", "es", "es-419", "nl", "ru", "ko", "ja", "hu", "pt", "ar", "no", "pl", "tr", "el", "ro",
        "", "", "id", "vi", "", "ms", "th", "sv", "fi", "cs",
    ];

    /// <summary>0, English, for a language without a number.</summary>
    public static int Code
    {
        get
        {
            for (CultureInfo culture = Host.Device.Culture; culture.Name != ""; culture = culture.Parent)
                if (Array.IndexOf(Names, culture.Name) is >= 0 and var code) return code;
            return 0;
        }
    }
}

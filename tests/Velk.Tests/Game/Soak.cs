using System.Globalization;

namespace Velk.Tests.Game;

/// <summary>How long those play who play on and on.</summary>
internal static class Soak
{
    /// <summary>1 for what a change must pass, 10 for every level there is. Whoever sets no VELK_SOAK has a tenth of the patience.</summary>
    public static float Length { get; } =
        float.TryParse(Environment.GetEnvironmentVariable("VELK_SOAK"), CultureInfo.InvariantCulture, out float length) ? length : 0.1f;
}

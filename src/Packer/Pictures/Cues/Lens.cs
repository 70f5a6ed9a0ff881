namespace Packer.Pictures.Cues;

/// <summary>How a cue is looked at. Its tip is at (0, 0), its butt below.</summary>
/// <param name="Tip">Half its width there.</param>
/// <param name="Butt">Half its width there.</param>
/// <param name="Tilt">0 looks straight down on it; more shows its rings as curves.</param>
/// <param name="Ridge">Where the lamp's light runs along it, in half widths from the middle.</param>
/// <param name="Places">Where the parts of <see cref="CueParts"/> lie, in shares of the length.</param>
internal sealed record Lens(double Length, double Tip, double Butt, double Tilt, double Ridge, double[] Places)
{
    /// <summary>On the cloth, 7.5 units long. Its shaft is short, so that the player sees what he has won.</summary>
    public static readonly Lens Table = new(1080, 5.76, 15.12, 0, 0, [0, 0.012, 0.04, 0.33, 0.346, 0.56, 0.76, 0.94, 0.982, 1]);

    /// <summary>Upright, to be admired.</summary>
    public static readonly Lens Large = new(1120, 21, 60, 0.2, -0.2, [0, 0.013, 0.058, 0.395, 0.42, 0.65, 0.815, 0.955, 0.984, 1]);

    /// <summary>Short and thick, for small pictures.</summary>
    public static readonly Lens Small = new(520, 14, 45, 0.22, -0.2, [0, 0.024, 0.105, 0.33, 0.37, 0.625, 0.80, 0.935, 0.975, 1]);

    public bool IsFlat => Tilt == 0;
}

/// <summary>Where the parts of a cue begin, from its tip at 0 to its end at 1, whatever the lens makes of their lengths.</summary>
internal static class CueParts
{
    public const double Tip = 0, Ferrule = 0.010, Shaft = 0.032, Joint = 0.45, Fore = 0.462;
    public const double Wrap = 0.664, Sleeve = 0.826, Cap = 0.962, Bumper = 0.988, End = 1;

    public static readonly double[] All = [Tip, Ferrule, Shaft, Joint, Fore, Wrap, Sleeve, Cap, Bumper, End];

    /// <summary>The names by which recipes call them.</summary>
    public static readonly Dictionary<string, double> Names = new()
    {
        ["tip"] = Tip, ["ferrule"] = Ferrule, ["shaft"] = Shaft, ["joint"] = Joint, ["fore"] = Fore,
        ["wrap"] = Wrap, ["sleeve"] = Sleeve, ["cap"] = Cap, ["bumper"] = Bumper, ["end"] = End,
    };
}

using Packer.Reading;
using Svg.Skia;

namespace Packer.Pictures;

/// <summary>A picture and what becomes of it.</summary>
/// <param name="File">Whoever looks for a mistake in it finds it there.</param>
/// <param name="Svg">How it is drawn.</param>
/// <param name="Source">Tells it apart from what would look otherwise.</param>
/// <param name="Home">The atlas that it goes into; with a slash at the end the folder where it lies alone.</param>
/// <param name="Names">What the game calls it there.</param>
internal sealed record Picture(ContentFile File, string Source, Func<string> Svg, string Home, IReadOnlyList<string> Names)
{
    private static readonly string Painter =
        Hash.Of(Hash.OfCode("Pictures/", "Tables/", "Texts/", Hash.Letters), $"{typeof(SKSvg).Assembly.ManifestModule.ModuleVersionId}");

    /// <summary>How much keeps its size at the left and right, and at the top and bottom, when it is stretched.</summary>
    public (float Across, float Upright) Slices { get; init; }

    /// <summary>Pixels a unit of the screen.</summary>
    public float Scale { get; init; } = 1;

    public bool IsAlone => Home.EndsWith('/');

    /// <summary>Where the game finds it.</summary>
    public string Path => IsAlone ? Home + Names[0] : $"{Home}/{Names[0]}";

    /// <summary>Changes with everything that can change its pixels.</summary>
    public string Key => Hash.Of(Painter, Source, $"{Scale}");
}

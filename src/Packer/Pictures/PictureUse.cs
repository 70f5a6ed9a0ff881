using Packer.Reading;

namespace Packer.Pictures;

/// <summary>A picture and what becomes of it.</summary>
/// <param name="Home">The atlas that it goes into; with a slash at the end the folder where it lies alone.</param>
/// <param name="Names">What the game calls it there.</param>
/// <param name="Slices">How much keeps its size at the left and right, and at the top and bottom, when it is stretched; 0 0 for none.</param>
/// <param name="Scale">Pixels a unit.</param>
internal sealed record PictureUse(ContentFile File, string Home, IReadOnlyList<string> Names, (float Across, float Upright) Slices, float Scale)
{
    public bool IsAlone => Home.EndsWith('/');
}

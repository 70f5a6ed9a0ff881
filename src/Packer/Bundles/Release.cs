using System.Globalization;
using Packer.Reading;

namespace Packer.Bundles;

/// <summary>Which content is shipped, and for whom: a game that is out there takes only what is newer and made for it.</summary>
/// <param name="Number">Rises with everything that players get.</param>
/// <param name="Program">A blank and the version of the program that can read it; empty when there is only one.</param>
internal readonly record struct Release(long Number, string Program)
{
    /// <param name="file">Holds both, with a blank between them.</param>
    public static Release Read(ContentFile? file, Mistakes mistakes)
    {
        if (file == null) return new(1, "");
        if (file.Text.Trim().Split(' ') is [var number, var program] && long.TryParse(number, CultureInfo.InvariantCulture, out long version))
            return new(version, " " + program);
        mistakes.Add(file, 1, "It is a whole number and the version of the program, such as \"7 1.0\".");
        return default;
    }
}

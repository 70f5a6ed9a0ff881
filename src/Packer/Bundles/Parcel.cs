using Engine.Assets;

namespace Packer.Bundles;

/// <summary>A bundle that is to be shipped.</summary>
/// <param name="Name">What the game asks for; it is the path of the file too.</param>
/// <param name="Key">Changes with everything that can change its content.</param>
/// <param name="Fill">Puts the assets in. False when something is wrong; it is told then.</param>
internal sealed record Parcel(string Name, string Key, Func<BundleWriter, bool> Fill)
{
    /// <summary>What is in it, by type and path, for those who refer to it.</summary>
    public IReadOnlyList<(Type Type, string Path)> Assets { get; init; } = [];

    /// <summary>Bundles that must be open before this one's assets are used.</summary>
    public SortedSet<string> Needs { get; init; } = new(StringComparer.Ordinal);
}

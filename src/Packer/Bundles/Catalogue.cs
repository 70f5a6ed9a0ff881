using Engine.Rendering;

namespace Packer.Bundles;

/// <summary>
/// All bundles, and which of them has an asset. Like the game it takes the last parts of a path for the whole, and small letters
/// for capitals; a sprite of an atlas is found by that and its name.
/// </summary>
internal sealed class Catalogue
{
    private readonly Dictionary<(Type, string), Parcel> places = [];
    private readonly List<Parcel> parcels = [];

    /// <param name="builtIn">What is always there: nobody needs to open it.</param>
    public Catalogue(Parcel builtIn) => Note(builtIn);

    public IReadOnlyList<Parcel> Parcels => parcels;

    public void Add(IEnumerable<Parcel> added)
    {
        foreach (Parcel parcel in added)
        {
            parcels.Add(parcel);
            Note(parcel);
        }
    }

    /// <summary>Null when no bundle has such an asset.</summary>
    public Parcel? Find(Type type, string name) => places.GetValueOrDefault((type, name.ToLowerInvariant()));

    private void Note(Parcel parcel)
    {
        bool isAtlas = parcel.Assets.Any(static asset => asset.Type == typeof(SpriteAtlas));
        foreach ((Type type, string path) in parcel.Assets)
        {
            int fewestParts = isAtlas && type == typeof(Sprite) ? 2 : 1;
            string[] parts = path.ToLowerInvariant().Split('/');
            for (int from = 0; from <= parts.Length - fewestParts; from++)
                if (!places.TryAdd((type, string.Join('/', parts[from..])), parcel)) break;
        }
    }
}

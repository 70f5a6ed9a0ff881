namespace Packer.Bundles;

/// <summary>
/// All bundles, and which of them has an asset. Like the game it takes the last parts of a path for the whole, and small letters
/// for capitals.
/// </summary>
/// <param name="builtIn">What is always there: nobody needs to open it.</param>
internal sealed class Catalogue
{
    private readonly Dictionary<(Type, string), Parcel> places = [];
    private readonly List<Parcel> parcels = [];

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
        foreach ((Type type, string path) in parcel.Assets)
            for (string name = path.ToLowerInvariant(); places.TryAdd((type, name), parcel) && name.Contains('/');
                name = name[(name.IndexOf('/') + 1)..]) { }
    }
}

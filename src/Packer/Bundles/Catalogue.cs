namespace Packer.Bundles;

/// <summary>Knows which bundle has an asset. Like the game it takes the last parts of a path for the whole, and small letters for capitals.</summary>
internal sealed class Catalogue
{
    private readonly Dictionary<(Type, string), Parcel> parcels = [];

    public void Add(Parcel parcel)
    {
        foreach ((Type type, string path) in parcel.Assets)
            for (string name = path.ToLowerInvariant(); ; name = name[(name.IndexOf('/') + 1)..])
            {
                parcels.TryAdd((type, name), parcel);
                if (!name.Contains('/')) break;
            }
    }

    /// <summary>Null when no bundle has such an asset.</summary>
    public Parcel? Find(Type type, string name) => parcels.GetValueOrDefault((type, name.ToLowerInvariant()));
}

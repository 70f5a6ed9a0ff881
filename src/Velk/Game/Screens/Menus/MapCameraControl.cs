namespace NewVelk;

/// <summary>Moves the camera over the level map; there is no map yet.</summary>
public sealed class MapCameraControl : Behaviour
{
    private static readonly PerGame<MapCameraControl?> instance = new();

    /// <summary>Null while there is no map.</summary>
    public static MapCameraControl? Instance => instance.Value.OrNull();

    /// <summary>Whether the map covers the screen.</summary>
    public bool IsMapState => false;

    public void ShowMap(bool isShown) { }
}

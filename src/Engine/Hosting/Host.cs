using Engine.Assets;
using Engine.Audio;
using Engine.Physics;
using Engine.UI;

namespace Engine;

/// <summary>The parts of the game that runs on this thread, for code that is not a component and holds no game of its own.</summary>
public static class Host
{
    public static Clock Clock => GameHost.Current.Clock;
    public static SceneList Scenes => GameHost.Current.Scenes;
    public static Input Input => GameHost.Current.Input;
    public static Screen Screen => GameHost.Current.Screen;
    public static Device Device => GameHost.Current.Device;
    public static Preferences Preferences => GameHost.Current.Preferences;
    public static PhysicsScene Physics => GameHost.Current.Physics;
    public static EventSystem Events => GameHost.Current.Events;
    public static AssetStore Assets => GameHost.Current.Assets;
    public static AudioScene Audio => GameHost.Current.Audio;
    public static LayerNames Layers => GameHost.Current.Layers;
    public static LayerNames SortingLayers => GameHost.Current.SortingLayers;
}

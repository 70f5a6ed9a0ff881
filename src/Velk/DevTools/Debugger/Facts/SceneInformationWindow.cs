namespace NewVelk;

public sealed class SceneInformationWindow : FactsWindow
{
    protected override void DrawScrollableContent()
    {
        SceneList scenes = Host.Scenes;
        Scene active = scenes.Active;
        string[] names = [.. scenes.Names];
        Facts("Scene Information",
            ("Scene Count", scenes.Loaded.Count(scene => scene != scenes.Persistent)),
            ("Scene Count In Build Settings", names.Length),
            ("Active Scene Name", active.Name),
            ("Active Scene Path", active.Name),
            ("Active Scene Build Index", Array.IndexOf(names, active.Name)),
            ("Active Scene Is Dirty", false),
            ("Active Scene Is Loaded", true),
            ("Active Scene Is Valid", true),
            ("Active Scene Root Count", active.RootObjects.Count));
    }
}

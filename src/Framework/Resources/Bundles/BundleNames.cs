namespace GameFramework;

/// <summary>How bundles are called: after the path of the asset that they hold, in lower case.</summary>
public static class BundleNames
{
    public const string TemplateEnding = ".prefab";
    public const string SceneEnding = ".scene";
    public const string AtlasEnding = ".spriteatlas";
    public const string MaterialEnding = ".mat";

    private const string SceneDir = "scene/";
    private const string MaterialDir = "Materials/";

    /// <param name="path">With the asset's own ending.</param>
    public static string Of(string path) => path.ToLowerInvariant() + AppSetting.ExtName;

    public static string OfTemplate(string path) => Of(path + TemplateEnding);

    public static string OfScene(string path) => Of(SceneDir + path + SceneEnding);

    /// <summary>Where an atlas lies, as a path for <see cref="Of"/>.</summary>
    public static string AtlasPath(string name) => AppSetting.UIAtlasDir + name + AtlasEnding;

    /// <summary>Where a material lies, as a path for <see cref="Of"/>.</summary>
    public static string MaterialPath(string name) => MaterialDir + name + MaterialEnding;

    /// <summary>The last part of a path, which is the asset's name.</summary>
    public static string Last(string path) => path[(path.LastIndexOf('/') + 1)..];
}

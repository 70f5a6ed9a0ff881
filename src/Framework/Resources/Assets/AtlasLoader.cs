using Engine.Rendering;

namespace GameFramework;

/// <summary>
/// Answers for the atlases of sprites that stand in a scene although their bundle is not open: from a bundle that is open
/// by now, else by loading it.
/// </summary>
public sealed class AtlasLoader : Behaviour
{
    private static readonly PerGame<bool> isDisabled = new();

    private readonly Dictionary<string, List<Action<SpriteAtlas?>>> waiting = [];

    /// <summary>While set, nobody is answered.</summary>
    public static ref bool IsDisabled => ref isDisabled.Value;

    /// <summary>Whether atlases are loaded that are in no open bundle.</summary>
    public bool isAutoLoaderAtlas = true;

    protected override void OnEnable()
    {
        if (!AppSetting.UseNewRes) Game.Assets.AtlasMissing += RequestAtlas;
    }

    protected override void OnDisable() => Game.Assets.AtlasMissing -= RequestAtlas;

    private void RequestAtlas(string tag, Action<SpriteAtlas?> callback)
    {
        if (IsDisabled) return;
        if (tag.StartsWith(AppSetting.UIAtlasDir, StringComparison.OrdinalIgnoreCase)) tag = tag[AppSetting.UIAtlasDir.Length..];
        CLog.AssetBundleLog("RequestAtlas:" + tag);
        SpriteAtlas? atlas = FindInOpenBundle(tag);
        if (atlas != null || !isAutoLoaderAtlas)
        {
            callback(atlas);
            return;
        }
        if (waiting.TryGetValue(tag, out List<Action<SpriteAtlas?>>? others))
        {
            others.Add(callback);
            return;
        }
        waiting[tag] = [callback];
        CLog.Log(tag + "图集未找到，重新加载");
        ResLoadHelper.LoadAsset(BundleNames.AtlasPath(tag), info => OnAtlasReloaded(tag, info));
    }

    /// <summary>An atlas whose bundle somebody holds open; null without one.</summary>
    internal static SpriteAtlas? FindInOpenBundle(string tag)
    {
        string bundleName = BundleNames.Of(BundleNames.AtlasPath(tag));
        if (BundleManager.GetLoadedAssetBundle(bundleName) is not { } bundle)
        {
            CLog.AssetBundleLog("图集资源包未加载：" + bundleName);
            return null;
        }
        SpriteAtlas? atlas = bundle.AssetBundle!.Load<SpriteAtlas>(tag);
        if (atlas == null) CLog.AssetBundleLog("图集资源加载失败：" + tag);
        return atlas;
    }

    private void OnAtlasReloaded(string tag, ResourcesInfo info)
    {
        var atlas = info.mainObject as SpriteAtlas;
        if (atlas == null) CLog.Warning("图集加载失败");
        else CLog.Log("图集重新加载成功：" + atlas.Name);
        if (!waiting.Remove(tag, out List<Action<SpriteAtlas?>>? callbacks)) return;
        foreach (Action<SpriteAtlas?> callback in callbacks) callback(atlas);
    }
}

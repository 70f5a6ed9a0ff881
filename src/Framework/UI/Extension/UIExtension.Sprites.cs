using Engine.Rendering;
using Engine.UI;

namespace GameFramework;

// Pictures that are loaded when they are needed. A target that is missing, or gone before its picture arrives, is left alone.
public static partial class UIExtension
{
    /// <summary>Shows a sprite of an atlas as soon as that is loaded. A sprite that the atlas does not have leaves the image empty.</summary>
    /// <param name="autoSetSize">Whether the image takes the sprite's own size.</param>
    public static void SetSprite(this Image? img, string spriteName, string uiAtlas = UIAtlas.PublickIcon, bool autoSetSize = false)
    {
        if (img.Exists()) Load(uiAtlas, atlas => Show(img, atlas, uiAtlas, spriteName, autoSetSize));
    }

    /// <summary>As <see cref="SetSprite"/>, but the load does not wait for others.</summary>
    public static void SetSpriteNow(this Image? img, string spriteName, string uiAtlas = UIAtlas.PublickIcon, bool autoSetSize = false)
    {
        if (img.Exists()) Load(uiAtlas, atlas => Show(img, atlas, uiAtlas, spriteName, autoSetSize), isNow: true);
    }

    /// <inheritdoc cref="SetSprite"/>
    public static void SetSpriteImage(this SpriteRenderer? img, string spriteName, string uiAtlas = UIAtlas.PublickBg)
    {
        if (img.Exists()) Load(uiAtlas, atlas => Show(img, atlas, uiAtlas, spriteName));
    }

    /// <summary>As <see cref="SetSprite"/>, from an asset package.</summary>
    /// <param name="autoRelease">Whether the package is given back once the sprite is set; else the caller does it.</param>
    /// <returns>Null when there is nothing to give back.</returns>
    public static AssetHandle? SetSpriteForNewRes(
        this Image? img, string spriteName, string uiAtlas = UIAtlas.PublickIcon, bool autoSetSize = false, bool autoRelease = false) =>
        img.Exists() ? LoadFromPackage(uiAtlas, autoRelease, atlas => Show(img, atlas, uiAtlas, spriteName, autoSetSize)) : null;

    /// <param name="autoSetSize">Without effect: a sprite in the world has its own size anyway.</param>
    /// <inheritdoc cref="SetSpriteForNewRes"/>
    public static AssetHandle? SetSpriteImageForNewRes(
        this SpriteRenderer? spriteRenderer, string spriteName, string uiAtlas = UIAtlas.PublickIcon, bool autoSetSize = false, bool autoRelease = false) =>
        spriteRenderer.Exists() ? LoadFromPackage(uiAtlas, autoRelease, atlas => Show(spriteRenderer, atlas, uiAtlas, spriteName)) : null;

    /// <summary>Shows a picture that lies alone.</summary>
    /// <param name="assetBundleName">Its path below "Textures/", without an ending.</param>
    public static async void SetTexturesSprite(this Image? img, string assetBundleName, bool autoSetSize = false)
    {
        if (!img.Exists()) return;
        Show(img, await AssetRoad.LoadSprite(assetBundleName), assetBundleName, autoSetSize);
    }

    /// <param name="assetBundleName">Its whole path with its ending.</param>
    /// <inheritdoc cref="SetTexturesSprite"/>
    public static async void SetTexturesSpriteForAll(this Image? img, string assetBundleName, bool autoSetSize = false)
    {
        if (img.Exists()) Show(img, await LoadHelper.LoadSpriteForAll(assetBundleName), assetBundleName, autoSetSize);
    }

    /// <inheritdoc cref="SetTexturesAwait"/>
    public static async void SetTextures(this RawImage? img, string imgName) => await img.SetTexturesAwait(imgName);

    /// <summary>Shows a texture, or nothing when there is none of that name.</summary>
    /// <param name="imgName">Its path below "Textures/", without an ending.</param>
    public static async Task SetTexturesAwait(this RawImage? img, string imgName)
    {
        if (!img.Exists()) return;
        Texture? texture = await AssetRoad.LoadTexture(imgName);
        if (img.Exists()) img.Picture = texture;
    }

    /// <summary>
    /// Loads an atlas and hands it on; one that cannot be loaded is told in the log. One that is open already is handed on at once,
    /// else the player would see the former picture for another frame, and loaded only to be held.
    /// </summary>
    private static void Load(string uiAtlas, Action<SpriteAtlas> show, bool isNow = false)
    {
        SpriteAtlas? open = AssetRoad.FindOpenAtlas(uiAtlas);
        if (open != null) show(open);
        AssetRoad.Load(BundleNames.AtlasPath(uiAtlas), info =>
        {
            Thing? loaded = info.Asset;
            if (loaded == null) CLog.Warning($"图集[{uiAtlas}]加载失败");
            else if (loaded is SpriteAtlas atlas && open == null) show(atlas);
        }, isNow);
    }

    private static AssetHandle? LoadFromPackage(string uiAtlas, bool autoRelease, Action<SpriteAtlas> show)
    {
        if (!AppSetting.UseNewRes)
        {
            CLog.Error("此接口只支持新资源加载");
            return null;
        }
        return NewResLoadHelper.LoadAsset(BundleNames.AtlasPath(uiAtlas), handle =>
        {
            if (handle.AssetObject == null) CLog.Warning($"图集[{uiAtlas}]加载失败");
            if (handle.AssetObject is not SpriteAtlas atlas) return;
            show(atlas);
            if (autoRelease) handle.Release();
        });
    }

    private static void Show(Image img, SpriteAtlas atlas, string uiAtlas, string spriteName, bool autoSetSize)
    {
        if (!img.Exists()) return;
        img.Sprite = Find(atlas, uiAtlas, spriteName);
        if (autoSetSize) img.SetNativeSize();
    }

    private static void Show(SpriteRenderer renderer, SpriteAtlas atlas, string uiAtlas, string spriteName)
    {
        if (renderer.Exists()) renderer.Sprite = Find(atlas, uiAtlas, spriteName);
    }

    private static void Show(Image img, Sprite? sprite, string name, bool autoSetSize)
    {
        if (sprite == null)
        {
            CLog.Error($"图片加载失败[{name}]");
            return;
        }
        if (!img.Exists()) return;
        img.Sprite = sprite;
        if (autoSetSize) img.SetNativeSize();
    }

    private static Sprite? Find(SpriteAtlas atlas, string uiAtlas, string spriteName)
    {
        Sprite? sprite = atlas.Find(spriteName);
        if (sprite == null) CLog.Error($"The atlas {uiAtlas} has no sprite {spriteName}.");
        return sprite;
    }
}

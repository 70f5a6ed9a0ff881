using Engine.Rendering;
using GameFramework;

namespace Velk.Tests.Framework;

public sealed class MemoryTests : ContentTest
{
    private readonly string[] paths = ["Textures/a.png", "Textures/b.png", "UIAtlas/Icons.spriteatlas", "Materials/Felt.mat", "Prefabs/Shelf.prefab", "data/config"];

    public MemoryTests()
    {
        foreach (string name in (string[])["a", "b"]) Content.Add($"Textures/{name}.png", bundle => bundle.AddPicture($"Textures/{name}", new Texture(64, 64)));
        Content.AddAtlas("Icons", 64, "star", "moon");
        Content.Add("Materials/Felt.mat", bundle => bundle.AddMaterial("Materials/Felt", """<material shader="Plain" texture="Textures/a"/>"""), "Textures/a.png");
        Content.AddTemplate("Prefabs/Shelf", """<object name="Shelf"><image sprite="Icons/star"/><image sprite="Icons/moon"/></object>""", "UIAtlas/Icons.spriteatlas");
        Content.Add("data/config", bundle => bundle.AddText("Table", "rows"));
        Begin();
        Game.Clock.LongestStep = 100;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_nobody_uses_any_more_is_gone_after_a_minute(bool isThroughModule)
    {
        List<WeakReference> loaded = isThroughModule ? UseResLoadHelper() : UseLoadHelper();
        Assert.Equal(paths.Length + 1, Game.Assets.Bundles.Count);
        Play(1, 59);
        GC.Collect();
        Assert.All(loaded, asset => Assert.True(asset.IsAlive));
        Play(2, 2);
        Assert.Equal("NewVelk", Assert.Single(BundleManager.GetDebugReport().ProviderInfos).BundleName);
        Assert.Single(Game.Assets.Bundles);
        GC.Collect();
        Assert.DoesNotContain(loaded, asset => asset.IsAlive);
    }

    private List<WeakReference> UseResLoadHelper()
    {
        var infos = new List<ResourcesInfo>();
        foreach (string path in paths) ResLoadHelper.LoadAsset(path, infos.Add);
        Play(5);
        infos.Single(info => info.mainObject is Engine.Templates.Template).Instantiate()!.Destroy();
        Play(1);
        List<WeakReference> loaded = [.. infos.SelectMany(info => info.MyAssetBundle!.AssetNames.Select(name => new WeakReference(info.MyAssetBundle!.Load(name, typeof(Thing)))))];
        foreach (ResourcesInfo info in infos) Resources.UnloadUnusedBundle(info);
        return loaded;
    }

    private List<WeakReference> UseLoadHelper()
    {
        var loaded = new List<WeakReference>();
        Await(() => LoadHelper.LoadPrefab("Shelf"))!.Destroy();
        BundleManager.UnloadAssetBundle("prefabs/shelf.prefab.bundle");
        foreach (string path in paths)
        {
            LoadHelper.LoadAsset<Thing>(path, (_, asset) => loaded.Add(new(asset)), assetName: path == "data/config" ? "Table" : "");
            Play(5);
            BundleManager.UnloadAssetBundle(BundleNames.Of(path));
        }
        loaded.Add(new(Await(() => LoadHelper.LoadSprite("a"))));
        BundleManager.UnloadAssetBundle("textures/a.png.bundle");
        return loaded;
    }
}

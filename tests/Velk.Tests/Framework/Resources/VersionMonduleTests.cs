using GameFramework;
using Velk.Sdk;

namespace Velk.Tests.Framework;

public sealed class VersionMonduleTests : ContentTest
{
    private readonly VersionMondule version;
    private int calls;

    public VersionMonduleTests()
    {
        version = GameFrameEntry.GetModule<VersionMondule>();
        Directory.CreateDirectory(Content.BundleFolder);
    }

    private string ListFile => Content.BundleFolder + "ABFiles.txt";

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_list_is_read_once_for_a_game(bool isEnciphered)
    {
        AppSetting.IsReleaseAB = isEnciphered;
        if (isEnciphered) LocalFileCipher.SaveFileByEncrypt(ListFile, "3|x\na|b|c|1", true);
        else File.WriteAllText(ListFile, "3|x\na|b|c|1");
        Prepare();
        Assert.Equal(Content.BundleFolder + "b", Resources.bundleServices!.GetAssetBundleInfo("a").LocalPath);
        version.OnInit([]);
        File.Delete(ListFile);
        version.OnShutdown();
        Resources.bundleServices = null;
        Prepare();
        Assert.Equal(3, calls);
        Assert.True(Resources.bundleServices!.CheckHaveLocalAsset("a"));
        Assert.Equal(2, Log.Count(line => line.EndsWith("初始化VersionMondule完成")));
    }

    [Theory]
    [InlineData(null, "加载ABFileStreaming错误：")]
    [InlineData("", "is damaged: ")]
    [InlineData("3|x\na|b|c", "is damaged: ")]
    [InlineData("3|x\na|../b|c|1", "is damaged: ")]
    [InlineData("<html>", "is damaged: ")]
    public void Without_a_list_the_game_ends_and_says_why(string? text, string complaint)
    {
        if (text != null) File.WriteAllText(ListFile, text);
        Prepare();
        Assert.Equal((0, true), (calls, Game.WantsToQuit));
        Assert.Contains(Log, line => line.Contains(complaint) && line.Contains("ABFiles.txt"));
        Assert.Contains("ABFiles.txt", Game.Failure);
    }

    [Theory]
    [InlineData(GPAssetPackType.InstallTime, "assets/pack", true)]
    [InlineData(GPAssetPackType.Ondemand, "FOLDER/pack", true)]
    [InlineData(GPAssetPackType.FastFollow, "FOLDER/elsewhere", false)]
    [InlineData(GPAssetPackType.FastFollow, "", false)]
    public void The_store_may_deliver_the_bundles(GPAssetPackType type, string folder, bool isThere)
    {
        SDKToolManager.Instance.dicGameInfo = new() { [PackedContent.Game] = new() { GPAssetPackType = type } };
        AndroidClass.Sdk = new Store(folder.Replace("FOLDER", Content.Folder));
        LocalFileCipher.SaveFileByEncrypt(Content.Folder + "/pack/ABFiles.txt", "3|x\na|b|c|1", true);
        Prepare();
        Assert.Equal((isThere ? 1 : 0, !isThere), (calls, Game.WantsToQuit));
        if (isThere) Assert.Equal(Content.Folder + "/pack/b", Resources.bundleServices!.GetAssetBundleInfo("a").LocalPath);
        else Assert.Contains(Log, line => line.EndsWith(folder == "" ? "谷歌资源未下载完成" : "谷歌资源abfile文件为空"));
    }

    [Fact]
    public void With_asset_packages_there_is_nothing_to_read()
    {
        AppSetting.UseNewRes = true;
        Prepare(frames: 0);
        Assert.Equal(1, calls);
        Assert.Null(Resources.bundleServices);
    }

    private void Prepare(int frames = 80)
    {
        GameFrameEntry.Initialize(version, () => calls++);
        Play(frames);
    }

    private sealed class Store(string folder) : INativeSdk
    {
        public object? Call(string className, string method, object?[] args) => method == "getGoogleAssetPath" ? folder : null;
    }
}

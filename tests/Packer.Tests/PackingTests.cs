using System.IO.Compression;
using System.Text;
using Engine.Assets;
using Engine.Rendering;
using GameFramework;

namespace Packer.Tests;

public sealed class PackingTests : IDisposable
{
    private readonly Workshop workshop = new();

    public void Dispose() => workshop.Dispose();

    [Fact]
    public void Only_what_changed_is_made_anew_and_what_went_is_gone()
    {
        workshop.Draw("ui/plate", "#ff0000").Draw("map/stone", "#00ff00").Write("fonts/Plain.txt", "Noto Sans");
        workshop.Pack();
        Assert.Equal(Color.Hex("FF0000"), Workshop.PixelOf(workshop.Open("uiatlas/ui.spriteatlas.bundle").Load<Sprite>("ui/plate")!, 8, 8));
        Assert.Equal((0, []), workshop.Pack());

        workshop.Draw("ui/plate", "#0000ff");
        Assert.Equal((1, []), workshop.Pack());
        Assert.Equal(Color.Hex("0000FF"), Workshop.PixelOf(workshop.Open("uiatlas/ui.spriteatlas.bundle").Load<Sprite>("ui/plate")!, 8, 8));

        workshop.Delete("pictures/map/stone.svg");
        workshop.Pack();
        Assert.Equal(["ui.spriteatlas.bundle"], Directory.GetFiles(Path.Combine(workshop.Bundles, "uiatlas")).Select(Path.GetFileName));
    }

    [Fact]
    public void Plain_bundles_open_with_any_zip_tool_and_are_listed()
    {
        workshop.Draw("ui/plate", "#ff0000").Write("version.txt", "12 1.1").Pack();

        string file = Path.Combine(workshop.Bundles, "uiatlas/ui.spriteatlas.bundle");
        using ZipArchive archive = ZipFile.OpenRead(file);
        Assert.Contains("UIAtlas/ui.atlas", archive.Entries.Select(entry => entry.FullName));
        string[] list = ReadList();
        Assert.Equal("12|NewVelk 1.1", list[0]);
        Assert.Contains($"uiatlas/ui.spriteatlas.bundle|uiatlas/ui.spriteatlas.bundle|{MD5Utils.MD5File(file, out long size)}|{size}|12",
            list);
        Assert.Contains(list, line => line.StartsWith("NewVelk|NewVelk|"));
    }

    [Fact]
    public void With_a_seed_tables_are_enciphered_and_other_bundles_lie_behind_noise()
    {
        workshop.Draw("ui/plate", "#ff0000").Write("fonts/Plain.txt", "Noto Sans").Pack("Lantern");

        Assert.Equal("1|NewVelk||Lantern", ReadList()[0]);
        Assert.NotNull(workshop.Open("uiatlas/ui.spriteatlas.bundle", AppSetting.BundleOffset).Load<SpriteAtlas>("ui"));
        byte[] tables = XXTEAHelper.Decrypt(File.ReadAllBytes(Path.Combine(workshop.Bundles, "data/config.bundle")), "Lantern");
        using var archive = new ZipArchive(new MemoryStream(tables));
        Assert.NotNull(archive.GetEntry("AudioConfig.json"));
    }

    [Fact]
    public void A_bundle_needs_those_whose_assets_it_names()
    {
        workshop.Draw("ui/plate", "#ff0000").Draw("effects/dot", "#ffffff")
            .Write("effects/spark.txt", "effect: 4\nfolder: UI\nunit: canvas\nlife: 1.5\n\n- sprite: dot\n  alpha: 0 1, 1 0\n")
            .Write("templates/UI/Row.xml", """<image sprite="ui/plate"/>""")
            .Write("templates/UI/Menu.xml", """<rect><use template="UI/Row"/><object><EffectPlayer recipe="spark"/></object></rect>""");
        Assert.Empty(workshop.Pack().Mistakes);

        BundleManifest manifest = workshop.Open("NewVelk").Load<BundleManifest>("NewVelk")!;
        Assert.Equal(["uiatlas/effects.spriteatlas.bundle", "effects.bundle", "uiatlas/ui.spriteatlas.bundle", "ui/row.prefab.bundle"],
            manifest.Dependencies("ui/menu.prefab.bundle"));
        Assert.Contains("effects.bundle", manifest.Dependencies("effect/ui/spark.prefab.bundle"));
        string effects = workshop.Open("data/config.bundle").Load<TextAsset>("EffectConfig")!.Text;
        Assert.Equal("""{"Datas":[{"id":4,"type":0,"res":"spark","duration":3}]}""", effects);
    }

    private string[] ReadList() =>
        Encoding.UTF8.GetString(XXTEAHelper.Decrypt(File.ReadAllBytes(Path.Combine(workshop.Bundles, "ABFiles.txt")),
            new CipherKeys().GeneralKey)).Split('\n');
}

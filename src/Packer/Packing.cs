using Engine.Assets;
using Packer.Bundles;
using Packer.Config;
using Packer.Pictures;
using Packer.Reading;
using Packer.Sounds;
using Packer.Tables;

namespace Packer;

/// <summary>What a run came to.</summary>
/// <param name="Mistakes">Nothing may be shipped while there are any.</param>
internal sealed record PackingResult(int Made, int All, IReadOnlyList<string> Mistakes);

/// <summary>Turns what people wrote into what the game loads.</summary>
internal static class Packing
{
    /// <summary>The game's name in paths.</summary>
    private const string Game = "NewVelk";

    /// <param name="output">The folder that the game loads from; whatever else lies in it goes.</param>
    /// <param name="seed">Enciphers the bundles; empty ships them as plain zip archives.</param>
    public static PackingResult Run(string contentFolder, string output, string cacheFolder, string seed = "")
    {
        var mistakes = new Mistakes();
        var content = new ContentFolder(contentFolder);
        var cache = new Cache(cacheFolder);

        var texts = new TextTable(content, mistakes);
        List<Outline> tables = [.. content.In("tables", ".txt").Select(file => Outline.Read(file, mistakes)).OfType<Outline>()];
        List<Recipe> sounds = [.. content.In("sounds", ".txt").Select(file => mistakes.Try(() => new Recipe(file))).OfType<Recipe>()];
        List<Picture> pictures =
        [
            .. new PictureList(content, mistakes).All,
            .. Words.Read(content, texts, mistakes),
            .. tables.Select(table => new Picture(table.File, table.File.Text, () => TablePainter.Draw(table), "TableSprite/", ["table-" + table.Id])),
        ];

        Parcel builtIn = BuiltIn.Pack(sounds, content.In("fonts", ".txt"), texts.Framework, cache, mistakes);
        List<Parcel> parcels = [new ConfigTables(content, texts, tables, sounds, mistakes).Pack(), .. new PictureBundles(cache, mistakes).Pack(pictures)];
        var catalogue = new Catalogue();
        foreach (Parcel parcel in parcels.Append(builtIn)) catalogue.Add(parcel);
        parcels.AddRange(new TemplateBundles(content, texts, mistakes).Pack(catalogue));

        var shipment = new Shipment(Path.GetFullPath(output), Game, seed);
        (int made, int all) = shipment.Pack(parcels, builtIn, content.Find("ProjectSetting.json")?.Text ?? "{}");
        cache.Sweep();
        return new(made, all, [.. mistakes.Lines]);
    }
}

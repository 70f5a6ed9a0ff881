using Engine;
using NewVelk;
using Packer.Bundles;
using Packer.Config;
using Packer.Pictures;
using Packer.Pictures.Cues;
using Packer.Reading;
using Packer.Sounds;
using Packer.Tables;
using Packer.Texts;

namespace Packer;

/// <summary>What a run came to.</summary>
/// <param name="Mistakes">Nothing may be shipped while there are any.</param>
/// <param name="Times">How long each step took.</param>
internal sealed record PackingResult(int Made, int All, IReadOnlyList<string> Mistakes, string Times);

/// <summary>Turns what people wrote into what the game loads.</summary>
internal static class Packing
{
    /// <summary>The game's name in paths.</summary>
    private const string Game = "NewVelk";

    /// <param name="output">The folder that the game loads from; whatever else lies in it goes.</param>
    /// <param name="seed">Enciphers the bundles; empty ships them as plain zip archives.</param>
    public static PackingResult Run(string contentFolder, string output, string cacheFolder, string seed = "")
    {
        var times = new StepTimes();
        using var game = new GameHost(FirstScene.Settings); // templates are built and bundles enciphered as the game does it
        var mistakes = new Mistakes();
        var content = new ContentFolder(contentFolder);
        var cache = new Cache(cacheFolder);

        var texts = new TextTable(content, mistakes);
        new TextCheck(texts, content.Find("texts/glossary.csv"), mistakes).Run(cache);
        List<Outline> tables = [.. content.In("tables", ".txt").Select(file => Outline.Read(file, mistakes)).OfType<Outline>()];
        List<Recipe> sounds = [.. content.In("sounds", ".txt").Select(file => mistakes.Try(() => new Recipe(file))).OfType<Recipe>()];
        List<Picture> pictures =
        [
            .. new PictureList(content, mistakes).All,
            .. Words.Read(content, texts, mistakes),
            .. tables.Select(table =>
                new Picture(table.File, table.File.Text, () => TablePainter.Draw(table), "Textures/TableSprite/", ["table-" + table.Id])),
        ];
        times.End("reading");

        Parcel builtIn = BuiltIn.Pack(content, sounds, texts.Framework, cache, mistakes);
        var catalogue = new Catalogue(builtIn);
        catalogue.Add(new PictureBundles(cache, mistakes).Pack(pictures));
        var effects = new Effects(content, pictures, catalogue, mistakes);
        catalogue.Add([effects.Pack()]);
        catalogue.Add(Clips.Pack(content, catalogue, mistakes));
        catalogue.Add([Configure(content, texts, tables, sounds, effects, catalogue, mistakes).Pack()]);
        new TemplateBundles(content, texts, catalogue, mistakes).Pack(
            [.. effects.Templates, .. tables.Select(TableTemplate.Of), .. CueViews.Templates(content)]);
        times.End("checking");

        var shipment = new Shipment(Path.GetFullPath(output), Game, Release.Read(content.Find("version.txt"), mistakes), seed);
        (int made, int all) = shipment.Pack(catalogue.Parcels, builtIn, content.Find("ProjectSetting.json")?.Text ?? "{}");
        cache.Sweep();
        times.End("making bundles");
        return new(made, all, [.. mistakes.Lines], $"{times}");
    }

    /// <summary>
    /// Tables of the folder <c>config</c> bear the names of their classes; the others are made from what tells the same already.
    /// </summary>
    private static ConfigTables Configure(ContentFolder content, TextTable texts, List<Outline> tables, List<Recipe> sounds,
        Effects effects, Catalogue catalogue, Mistakes mistakes)
    {
        var config = new ConfigTables(mistakes);
        foreach (ContentFile file in content.In("config", "")) config.Add(file.Name, file);
        config.Add("StageMapConfig", content.Find("levels/levels.csv"));
        config.Add("EBMapConfig", content.Find("levels/eat-ball.csv"));
        IEnumerable<int> levels =
            [.. config.Of<StageMapConfig>().Select(level => level.Row.Id), .. config.Of<EBMapConfig>().Select(level => level.Row.Id)];
        config.Add("LanguageConfig", [.. texts.Game, .. TextTable.LevelNames(levels)]);
        config.Add("MLanguageImageConfig", texts.Pictures);
        config.Add("BallTableConfig", tables.Select(table => table.Row));
        config.Add("AudioConfig", sounds.Select(SoundTable.Row));
        config.Add("EffectConfig", effects.Rows);
        config.Add("PrefabConfig", PrefabTable.Rows(content,
            [.. tables.Select(TableTemplate.PathOf), .. CueViews.Templates(content).Select(static cue => cue.Path)]));
        new ConfigRules(content, config, tables, texts, catalogue, mistakes).Check();
        return config;
    }
}

using System.Diagnostics;
using Packer;
using Packer.Bundles;
using Packer.Config;
using Packer.Pictures;
using Packer.Reading;
using Packer.Tables;

if (args is not [var contentFolder, var outputFolder, var cacheFolder, .. var more])
{
    Console.Error.WriteLine("Packer CONTENT OUTPUT CACHE [SEED]  packs what people wrote into what the game loads; with a seed, bundles are enciphered");
    return 2;
}

var clock = Stopwatch.StartNew();
var mistakes = new Mistakes();
var content = new ContentFolder(contentFolder);
var cache = new Cache(cacheFolder);

var config = new ConfigTables(content, mistakes);
List<Picture> pictures =
[
    .. new PictureList(content, mistakes).All,
    .. Words.Read(content, config.AllTexts, mistakes),
    .. config.Outlines.Select(outline => new Picture(outline.File, outline.File.Text, () => TablePainter.Draw(outline), "TableSprite/", ["table-" + outline.Id])),
];
List<Parcel> parcels = [config.Pack(), .. new PictureBundles(cache, mistakes).Pack(pictures)];
var shipment = new Shipment(Path.GetFullPath(outputFolder), "NewVelk", more.FirstOrDefault() ?? "");
bool isPacked = shipment.Pack(parcels, new BuiltIn(content, cache, mistakes).Pack(config.FrameworkTexts), content.Find("ProjectSetting.json")?.Text ?? "{}");
cache.Sweep();

foreach (string line in mistakes.Lines) Console.Error.WriteLine(line);
Console.WriteLine($"Packed {shipment.Count.Made} of {shipment.Count.All} bundles in {clock.Elapsed.TotalSeconds:0.0} s");
return isPacked && mistakes.Count == 0 ? 0 : 1;

using Packer.Pictures;
using Packer.Reading;
using Packer.Tables;

var mistakes = new Mistakes();
var content = new ContentFolder(args.FirstOrDefault() ?? "content");
var pictures = new PictureList(content, mistakes);
var tables = new GameTables(content, mistakes);

foreach (string line in mistakes.Lines) Console.Error.WriteLine(line);
Console.WriteLine($"{pictures.All.Count} pictures, {tables.Texts.Count} tables, {mistakes.Count} mistakes");
return mistakes.Count == 0 ? 0 : 1;

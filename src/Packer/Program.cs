using Packer.Pictures;
using Packer.Reading;
using Packer.Config;

if (args is ["png", ..]) { foreach (string f in args[1..]) { string s = File.ReadAllText(f); var fr = SvgFrame.Read(s); var d = Drawing.Render(s, fr, 1); using var b = new SkiaSharp.SKBitmap(new SkiaSharp.SKImageInfo(d.Width, d.Height, SkiaSharp.SKColorType.Rgba8888, SkiaSharp.SKAlphaType.Premul)); System.Runtime.InteropServices.Marshal.Copy(d.Pixels, 0, b.GetPixels(), d.Pixels.Length); File.WriteAllBytes("/tmp/t/" + Path.GetFileName(f) + ".png", b.Encode(SkiaSharp.SKEncodedImageFormat.Png, 100).ToArray()); } return 0; }
var mistakes = new Mistakes();
var content = new ContentFolder(args.FirstOrDefault() ?? "content");
var pictures = new PictureList(content, mistakes);
var tables = new ConfigTables(content, mistakes);

foreach (var f in content.In("tables", ".txt")) File.WriteAllText($"/tmp/t/{f.Name}.svg", Packer.Tables.TablePainter.Draw(Packer.Tables.Outline.Read(f, mistakes)!));
foreach (string line in mistakes.Lines) Console.Error.WriteLine(line);
Console.WriteLine($"{pictures.All.Count} pictures, {tables.Texts.Count} tables, {mistakes.Count} mistakes");
return mistakes.Count == 0 ? 0 : 1;

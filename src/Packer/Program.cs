using System.Diagnostics;
using Engine.Rendering;
using Packer;
using Packer.Pictures;
using Packer.Reading;

var clock = Stopwatch.StartNew();
var mistakes = new Mistakes();
var content = new ContentFolder(args[0]);
var cache = new Cache(args[2]);
var pictures = new PictureList(content, mistakes).All;
Console.WriteLine($"read {clock.ElapsedMilliseconds}");
var times = new System.Collections.Concurrent.ConcurrentBag<(long, string)>();
var drawn = pictures.AsParallel().WithExecutionMode(ParallelExecutionMode.ForceParallelism).Select(use =>
{
    var t = Stopwatch.StartNew();
    var frame = SvgFrame.Read(use.File.Text);
    var drawing = Drawing.Load(cache.Get(Hash.Of(Hash.Program, use.File.Text, use.Scale.ToString()), () => Drawing.Render(use.File.Text, frame, use.Scale).Save())!);
    times.Add((t.ElapsedMilliseconds, use.File.Path));
    return (use, drawing, frame);
}).ToList();
Console.WriteLine($"drawn {clock.ElapsedMilliseconds}; {string.Join(", ", times.OrderDescending().Take(12))}");
foreach (var atlas in drawn.Where(d => !d.use.IsAlone).GroupBy(d => d.use.Home))
{
    SpriteAtlas built = AtlasBuilder.Build(atlas.Key, [.. atlas]);
    Console.WriteLine($"{atlas.Key}: {built.Sprites.Count} {string.Join(", ", built.Sprites.Select(s => s.Texture).Distinct().Select(t => $"{t.Name} {t.Width}x{t.Height}"))} fill {(double)atlas.Sum(d => d.drawing.Width * d.drawing.Height) / built.Sprites.Select(s => s.Texture).Distinct().Sum(t => t.Width * t.Height):0.00}");
    if (args.Length > 3) foreach (var t in built.Sprites.Select(s => s.Texture).Distinct()) { using var b = new SkiaSharp.SKBitmap(new SkiaSharp.SKImageInfo(t.Width, t.Height, SkiaSharp.SKColorType.Rgba8888, SkiaSharp.SKAlphaType.Premul)); System.Runtime.InteropServices.Marshal.Copy(t.Pixels.ToArray(), 0, b.GetPixels(), t.Pixels.Length); File.WriteAllBytes($"{args[3]}/{t.Name}.png", b.Encode(SkiaSharp.SKEncodedImageFormat.Png, 100).ToArray()); }
}
Console.WriteLine($"built {clock.ElapsedMilliseconds}");
foreach (string line in mistakes.Lines) Console.WriteLine(line);
return mistakes.Count == 0 ? 0 : 1;

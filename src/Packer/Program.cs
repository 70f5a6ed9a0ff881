using System.Diagnostics;
using Engine.Desktop;
using Packer;

if (args is not [var content, var output, var cache, .. var rest] || rest.Length > 1)
{
    Console.Error.WriteLine("Packer CONTENT OUTPUT CACHE [SEED]   packs what people wrote into what the game loads; with a seed the bundles are enciphered");
    return 2;
}

try
{
    var clock = Stopwatch.StartNew();
    PackingResult result = Packing.Run(content, output, cache, rest.FirstOrDefault() ?? "");
    foreach (string mistake in result.Mistakes) Console.Error.WriteLine(mistake);
    Console.WriteLine($"Packed {result.Made} of {result.All} bundles in {clock.Elapsed.TotalSeconds:0.0} s: {result.Times}.");
    return result.Mistakes.Count == 0 ? 0 : 1;
}
catch (Exception) when (SystemLibraries.Advice is { } advice)
{
    Console.Error.WriteLine($"Packer: error CONTENT: {advice}");
    return 1;
}

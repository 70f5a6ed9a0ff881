using BenchmarkDotNet.Attributes;
using Engine.Desktop.Text;
using Engine.Text;

namespace Benchmarks;

/// <summary>A screen full of short texts: set for the first time, and again when only their colour changed.</summary>
[MemoryDiagnoser]
public class TextBenchmarks
{
    private readonly Typesetter typesetter = new();
    private readonly TextLayout[] layouts = [.. Enumerable.Range(0, 100).Select(_ => new TextLayout())];
    private readonly string[] texts = new string[100];
    private int count;
    private uint color;

    [GlobalSetup]
    public void Setup() => NewTexts();

    [Benchmark]
    public void NewTexts()
    {
        for (int i = 0; i < texts.Length; i++) texts[i] = $"Score {count++} 球";
        Set();
    }

    [Benchmark]
    public void KnownTexts() => Set();

    [Benchmark]
    public void UnchangedTexts()
    {
        color--;
        Set();
    }

    private void Set()
    {
        color++;
        for (int i = 0; i < texts.Length; i++)
            typesetter.Set(new() { Text = texts[i], Size = 44, IsBold = true, Color = color, Room = new(400, 100), Wraps = true }, layouts[i]);
    }
}

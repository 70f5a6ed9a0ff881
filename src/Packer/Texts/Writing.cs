using System.Numerics;
using System.Text;
using Engine.Desktop.Text;
using Engine.Text;
using SkiaSharp;

namespace Packer.Texts;

/// <summary>How a language is written. Its texts are set here as in the game, with the fonts that ship.</summary>
internal sealed class Writing
{
    private static readonly Dictionary<string, Writing> Known = [];
    private static readonly Typesetter Typesetter = new(knowsMachine: false);

    private readonly TextRequest usual;

    private Writing(string language)
    {
        Language = language;
        usual = new() { Font = new() { Language = HasNoBlanks ? language.Replace('_', '-') : "" }, IsBold = true, IsRich = true };
    }

    public string Language { get; }

    /// <summary>Chinese and Japanese: lines may break between any two letters.</summary>
    public bool HasNoBlanks => Language is "zh_cn" or "zh_tw" or "ja";

    public static Writing Of(string language)
    {
        lock (Known) return Known.TryGetValue(language, out Writing? known) ? known : Known[language] = new(language);
    }

    /// <summary>How many lines a text takes in a room, and the width of the widest.</summary>
    public (int Count, float Width) Lines(string text, float size, float room)
    {
        var layout = new TextLayout();
        lock (Typesetter) Typesetter.Measure(usual with { Text = text, Size = size, Room = new(room, short.MaxValue), Wraps = true }, layout);
        return (layout.Lines.Count, layout.Size.X);
    }

    /// <summary>Letters that the fonts do not have.</summary>
    public string Missing(string text)
    {
        lock (Typesetter) return string.Concat(text.EnumerateRunes().Where(letter => !Typesetter.CanShow($"{letter}")));
    }

    /// <summary>A line of text as one shape.</summary>
    public SKPath Outline(string text, float size)
    {
        lock (Typesetter) return Typesetter.Outline(usual with { Text = text, Size = size });
    }
}

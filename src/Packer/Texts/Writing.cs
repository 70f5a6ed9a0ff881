using SkiaSharp;

namespace Packer.Texts;

/// <summary>How a language is written: its font, where its lines break, and what its typographers object to.</summary>
internal sealed class Writing
{
    private const string NeverFirst = "，。！？、；：）」』】ーっゃゅょッャュョァィゥェォ", NeverLast = "（「『";

    private static readonly Dictionary<string, Writing> Known = [];

    private readonly SKTypeface face;

    private Writing(string language)
    {
        Language = language;
        Family = language switch
        {
            "zh_cn" => "Noto Sans CJK SC",
            "zh_tw" => "Noto Sans CJK TC",
            "ja" => "Noto Sans CJK JP",
            "ko" => "Noto Sans CJK KR",
            _ => "Noto Sans",
        };
        face = SKTypeface.FromFamilyName(Family, SKFontStyle.Bold);
    }

    public string Language { get; }

    public string Family { get; }

    /// <summary>Whether the machine has the font; without it nothing can be measured.</summary>
    public bool HasFont => face.FamilyName == Family;

    /// <summary>Chinese and Japanese: lines may break between any two letters.</summary>
    public bool HasNoBlanks => Language is "zh_cn" or "zh_tw" or "ja";

    public static Writing Of(string language)
    {
        lock (Known) return Known.TryGetValue(language, out Writing? known) ? known : Known[language] = new(language);
    }

    public SKFont Font(float size) => new(face, size);

    /// <summary>How many lines a text takes in a room, and the width of the widest.</summary>
    public (int Count, float Width) Lines(string text, float size, float room)
    {
        using SKFont font = Font(size);
        (int count, float widest) = (1, 0);
        string line = "";
        foreach (string piece in Pieces(text))
        {
            float width = font.MeasureText((line + piece).TrimEnd(' '));
            if (line != "" && width > room)
            {
                (line, width) = ("", font.MeasureText(piece.TrimEnd(' ')));
                count++;
            }
            line += piece;
            widest = Math.Max(widest, width);
        }
        return (count, widest);
    }

    /// <summary>Letters that the font does not have.</summary>
    public string Missing(string text)
    {
        using SKFont font = Font(1);
        return string.Concat(text.EnumerateRunes().Where(letter => !font.ContainsGlyph(letter.Value)));
    }

    private IEnumerable<string> Pieces(string text)
    {
        int start = 0;
        for (int i = 1; i <= text.Length; i++)
        {
            if (i < text.Length && !MayBreak(text[i - 1], text[i])) continue;
            yield return text[start..i];
            start = i;
        }
    }

    private bool MayBreak(char before, char after) =>
        HasNoBlanks
            ? !NeverFirst.Contains(after) && !NeverLast.Contains(before) && !(char.IsDigit(before) && char.IsDigit(after))
            : before == ' ';
}

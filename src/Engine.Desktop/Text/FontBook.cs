using System.Text;
using Engine.Text;
using SkiaSharp;

namespace Engine.Desktop.Text;

/// <summary>
/// Finds a font for each letter: of the families that were asked for, else Noto's, else whatever on this machine has the
/// letter. Fonts in the folder "fonts" beside the program go before the machine's own.
/// </summary>
internal sealed class FontBook : IDisposable
{
    private readonly record struct Style(Font? Font, bool IsBold, bool IsItalic);

    private const string Western = "Noto Sans";
    private static readonly string[] Chinese = ["Noto Sans CJK SC", "Noto Sans SC"];
    private static readonly string[] Taiwanese = ["Noto Sans CJK TC", "Noto Sans TC"];
    private static readonly string[] Japanese = ["Noto Sans CJK JP", "Noto Sans JP"];
    private static readonly string[] Korean = ["Noto Sans CJK KR", "Noto Sans KR"];

    private readonly Dictionary<(Style, int Character), FontFace?> letters = [];
    private readonly Dictionary<(string Family, bool IsBold, bool IsItalic), FontFace?> families = [];
    private readonly Dictionary<Style, List<FontFace>> helpers = [];
    private readonly HashSet<string> languagesWithGaps = [];
    private readonly List<SKTypeface> ownFonts = [];

    public FontBook(string folder)
    {
        if (!Directory.Exists(folder)) return;
        foreach (string file in Directory.EnumerateFiles(folder, "*.?tf").Order())
            if (SKTypeface.FromFile(file) is { } typeface) ownFonts.Add(typeface);
    }

    /// <summary>The face that has a letter, or null when no font here has it.</summary>
    public FontFace? Find(Rune letter, Font? font, bool isBold, bool isItalic)
    {
        Style style = new(font, isBold, isItalic);
        if (letters.TryGetValue((style, letter.Value), out FontFace? known)) return known;

        FontFace? face = InFamilies(letter.Value, style) ?? InHelpers(letter.Value, style);
        if (face == null && languagesWithGaps.Add(font?.Language ?? ""))
            Log.Warning($"No font on this machine has the letter '{letter}' (U+{letter.Value:X4}), so texts with it have gaps. Install the Noto Sans fonts, with CJK for Chinese, Japanese and Korean.");
        return letters[(style, letter.Value)] = face;
    }

    public void Dispose()
    {
        foreach (FontFace? face in families.Values.Concat(helpers.Values.SelectMany(static list => list))) face?.Dispose();
        foreach (SKTypeface typeface in ownFonts) typeface.Dispose();
    }

    private FontFace? InFamilies(int letter, Style style)
    {
        string language = style.Font?.Language ?? "";
        string[][] eastern = language switch
        {
            "zh-TW" => [Taiwanese, Chinese, Japanese, Korean],
            "ja" => [Japanese, Chinese, Taiwanese, Korean],
            "ko" => [Korean, Chinese, Taiwanese, Japanese],
            _ => [Chinese, Taiwanese, Japanese, Korean],
        };
        IEnumerable<string> names = eastern.SelectMany(static family => family);
        names = language is "zh-CN" or "zh-TW" or "ja" && IsWideInTheEast(letter) ? names.Append(Western) : names.Prepend(Western);
        foreach (string name in (style.Font?.Families ?? []).Concat(names))
            if (Family(name, style.IsBold, style.IsItalic) is { } face && face.Has(letter)) return face;
        return null;
    }

    /// <summary>Dashes, dots and quotation marks that Chinese and Japanese share with Western languages, but write as wide as their letters.</summary>
    private static bool IsWideInTheEast(int letter) => letter is '—' or '‘' or '’' or '“' or '”' or '…' or '·';

    /// <summary>Fonts that had another letter come first, so that a word is not mixed from several.</summary>
    private FontFace? InHelpers(int letter, Style style)
    {
        if (!helpers.TryGetValue(style, out List<FontFace>? known)) helpers[style] = known = [];
        if (known.Find(face => face.Has(letter)) is { } before) return before;

        string[]? languages = style.Font is { Language: not "" } font ? [font.Language] : null;
        SKTypeface? match = SKFontManager.Default.MatchCharacter("sans-serif", SkiaStyle(style.IsBold, style.IsItalic), languages, letter);
        if (match == null) return null;
        FontFace face = new(match, style.IsBold, style.IsItalic);
        known.Add(face);
        return face.Has(letter) ? face : null;
    }

    private FontFace? Family(string name, bool isBold, bool isItalic)
    {
        if (families.TryGetValue((name, isBold, isItalic), out FontFace? known)) return known;
        SKFontStyle style = SkiaStyle(isBold, isItalic);
        SKTypeface? typeface = ownFonts
            .Where(own => own.FamilyName == name)
            .MinBy(own => Math.Abs(own.FontWeight - style.Weight) + (own.FontSlant == style.Slant ? 0 : 1000));
        typeface ??= SKFontManager.Default.MatchFamily(name, style);
        return families[(name, isBold, isItalic)] = typeface == null ? null : new(typeface, isBold, isItalic);
    }

    private static SKFontStyle SkiaStyle(bool isBold, bool isItalic) => (isBold, isItalic) switch
    {
        (false, false) => SKFontStyle.Normal,
        (true, false) => SKFontStyle.Bold,
        (false, true) => SKFontStyle.Italic,
        _ => SKFontStyle.BoldItalic,
    };
}

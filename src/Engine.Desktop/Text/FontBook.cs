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
    private const string Western = "Noto Sans";
    private static readonly string[] Chinese = ["Noto Sans CJK SC", "Noto Sans SC"];
    private static readonly string[] Taiwanese = ["Noto Sans CJK TC", "Noto Sans TC"];
    private static readonly string[] Japanese = ["Noto Sans CJK JP", "Noto Sans JP"];
    private static readonly string[] Korean = ["Noto Sans CJK KR", "Noto Sans KR"];

    private readonly Dictionary<(FontWish, int Character), FontFace?> letters = [];
    private readonly Dictionary<(string Family, bool IsBold, bool IsItalic), FontFace?> families = [];
    private readonly Dictionary<(SKTypeface, bool IsBold, bool IsItalic), FontFace> faces = [];
    private readonly Dictionary<FontWish, List<FontFace>> helpers = [];
    private readonly HashSet<string> languagesWithGaps = [];
    private readonly List<SKTypeface> ownFonts = [];

    public FontBook(string folder)
    {
        if (!Directory.Exists(folder)) return;
        foreach (string file in Directory.EnumerateFiles(folder, "*.?tf").Order())
            if (SKTypeface.FromFile(file) is { } typeface) ownFonts.Add(typeface);
    }

    /// <summary>The face in which to set a letter; null, and one line in the log, when no font here has it.</summary>
    public FontFace? Find(Rune letter, in FontWish wish)
    {
        FontFace? face = Search(letter, wish);
        if (face == null && languagesWithGaps.Add(wish.Language))
            Log.Warning($"No font on this machine has the letter '{letter}' (U+{letter.Value:X4}), so texts with it have gaps. Install the Noto Sans fonts, with CJK for Chinese, Japanese and Korean.");
        return face;
    }

    public bool Has(Rune letter, in FontWish wish) => Search(letter, wish) != null;

    public void Dispose()
    {
        foreach (FontFace face in faces.Values) face.Dispose();
    }

    private FontFace? Search(Rune letter, in FontWish wish) => letters.TryGetValue((wish, letter.Value), out FontFace? known)
        ? known
        : letters[(wish, letter.Value)] = InFamilies(letter.Value, wish) ?? InHelpers(letter.Value, wish);

    private FontFace? InFamilies(int letter, in FontWish wish)
    {
        string[][] eastern = wish.Language switch
        {
            "zh-TW" => [Taiwanese, Chinese, Japanese, Korean],
            "ja" => [Japanese, Chinese, Taiwanese, Korean],
            "ko" => [Korean, Chinese, Taiwanese, Japanese],
            _ => [Chinese, Taiwanese, Japanese, Korean],
        };
        IEnumerable<string> names = eastern.SelectMany(static family => family), asked = wish.Font?.Families ?? [];
        bool isWide = wish.IsEastern && letter is '—' or '‘' or '’' or '“' or '”' or '…' or '·';
        foreach (string name in isWide ? names.Concat(asked) : asked.Append(Western).Concat(names))
            if (Family(name, wish.IsBold, wish.IsItalic) is { } face && face.Has(letter)) return face;
        return null;
    }

    /// <summary>Fonts that had another letter come first, so that a word is not mixed from several.</summary>
    private FontFace? InHelpers(int letter, in FontWish wish)
    {
        if (!helpers.TryGetValue(wish, out List<FontFace>? known)) helpers[wish] = known = [];
        if (known.Find(face => face.Has(letter)) is { } before) return before;

        string[]? languages = wish.Language == "" ? null : [wish.Language];
        SKTypeface? match = SKFontManager.Default.MatchCharacter("sans-serif", SkiaStyle(wish.IsBold, wish.IsItalic), languages, letter);
        if (match == null) return null;
        FontFace face = FaceOf(match, wish.IsBold, wish.IsItalic);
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
        return families[(name, isBold, isItalic)] = typeface == null ? null : FaceOf(typeface, isBold, isItalic);
    }

    private FontFace FaceOf(SKTypeface typeface, bool isBold, bool isItalic)
    {
        if (!faces.TryGetValue((typeface, isBold, isItalic), out FontFace? face)) faces[(typeface, isBold, isItalic)] = face = new(typeface, isBold, isItalic);
        return face;
    }

    private static SKFontStyle SkiaStyle(bool isBold, bool isItalic) => (isBold, isItalic) switch
    {
        (false, false) => SKFontStyle.Normal,
        (true, false) => SKFontStyle.Bold,
        (false, true) => SKFontStyle.Italic,
        _ => SKFontStyle.BoldItalic,
    };
}

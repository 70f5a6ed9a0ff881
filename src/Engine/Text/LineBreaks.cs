using System.Text;

namespace Engine.Text;

/// <summary>
/// Where a line may break: after plain blanks, and between Chinese and Japanese letters. The unbreakable blanks U+00A0
/// and U+202F hold, and so do hyphens.
/// </summary>
public static class LineBreaks
{
    private const string NeverFirst =
        "、。，．・：；？！ー〜～…‥—々〻ゝゞヽヾ’”）〕］｝〉》」』】〙〗〟｠»,.:;?!)]}%％°℃" +
        "ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶㇰㇱㇲㇳㇴㇵㇶㇷㇸㇹㇺㇻㇼㇽㇾㇿ｡､･ｰｧｨｩｪｫｯｬｭｮ｣";

    private const string PhraseEnds = "、。，．：；？！…—」』）";

    private const string ClauseEnds = ",.:;?!…—";

    private const string NeverLast = "‘“（〔［｛〈《「『【〘〖〝｟«([{｢$¥￥＄";

    /// <summary>What a character is to its line, given the one before it and what that is.</summary>
    public static LetterTraits Traits(Rune before, LetterTraits traitsBefore, Rune rune)
    {
        if (rune.Value == '\n') return LetterTraits.LineEnd;
        LetterTraits clause = IsBlank(before) ? traitsBefore & LetterTraits.StartsClause : LetterTraits.None;
        if (IsBlank(rune)) return LetterTraits.Blank | (Contains(ClauseEnds, before) ? LetterTraits.StartsClause : clause);
        if (!IsAllowed(before, rune)) return LetterTraits.None;
        return LetterTraits.MayStartLine | clause | (IsPhrase(before, rune) ? LetterTraits.StartsPhrase : LetterTraits.None);
    }

    public static bool IsAllowed(Rune before, Rune after)
    {
        if (IsBlank(after)) return false;
        if (IsBlank(before)) return true;
        if (!IsIdeographic(before) && !IsIdeographic(after)) return false;
        if (before.Value is 0xA0 or 0x202F or 0x2060 || after.Value is 0xA0 or 0x202F or 0x2060) return false;
        return !Contains(NeverFirst, after) && !Contains(NeverLast, before);
    }

    public static bool IsBlank(Rune rune) => rune.Value is ' ' or '\t' or 0x3000;

    /// <summary>Korean is not: its words are parted by blanks.</summary>
    public static bool IsIdeographic(Rune rune) => rune.Value is
        >= 0x2E80 and < 0x3130 or >= 0x3190 and < 0xA4D0 or >= 0xF900 and < 0xFB00 or >= 0xFE30 and < 0xFE50 or
        >= 0xFF00 and < 0xFFA0 or >= 0x20000 and < 0x40000;

    /// <summary>Japanese writes the endings of its words in hiragana; what follows them in other letters is the next word.</summary>
    private static bool IsPhrase(Rune before, Rune after) =>
        IsBlank(before) || Contains(PhraseEnds, before) || IsHiragana(before) && !IsHiragana(after);

    private static bool IsHiragana(Rune rune) => rune.Value is > 0x3040 and < 0x30A0;

    private static bool Contains(string set, Rune rune) => rune.IsBmp && set.Contains((char)rune.Value);
}

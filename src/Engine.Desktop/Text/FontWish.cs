using System.Text;
using Engine.Text;

namespace Engine.Desktop.Text;

/// <summary>What a text asks of its fonts, beyond having its letters.</summary>
/// <param name="Language">Decides the form of letters that Chinese, Japanese and Korean write differently; empty for any.</param>
/// <param name="IsEastern">Whether dashes, dots and quotation marks stand among Chinese or Japanese letters and are as wide as those.</param>
internal readonly record struct FontWish(Font? Font, string Language, bool IsEastern, bool IsBold, bool IsItalic)
{
    /// <summary>Letters that only one language has tell it, whatever the font says.</summary>
    public static FontWish Of(string text, Font? font, bool isBold = false, bool isItalic = false)
    {
        string language = font?.Language ?? "";
        bool isEastern = false;
        foreach (char letter in text)
        {
            isEastern |= LineBreaks.IsIdeographic(Rune.IsValid(letter) ? new(letter) : Rune.ReplacementChar);
            if (letter is >= 'ぁ' and <= 'ヺ') language = "ja";
            else if (letter is >= '가' and <= '힣') language = "ko";
        }
        return new(font, language, isEastern, isBold, isItalic);
    }
}

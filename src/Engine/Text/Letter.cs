namespace Engine.Text;

[Flags]
public enum LetterTraits : byte
{
    None = 0,

    /// <summary>A plain blank: it may stick out at the end of a line.</summary>
    Blank = 1,

    /// <summary>Ends its line and is not seen.</summary>
    LineEnd = 2,

    /// <summary>A line may break before it.</summary>
    MayStartLine = 4,

    /// <summary>It may, and does so well: a phrase begins with it.</summary>
    StartsPhrase = 8,

    /// <summary>A sentence or a part of one begins with it, or behind it if it is a blank.</summary>
    StartsClause = 16,
}

/// <summary>What lines are made of: a character, or several that cannot be parted.</summary>
/// <param name="Start">The place of its first character in the text, marks included.</param>
/// <param name="Advance">From its left edge to the next letter's, as a multiple of its size.</param>
/// <param name="Style">How the marks around it want it.</param>
public readonly record struct Letter(int Start, float Advance, TextStyle Style, LetterTraits Traits)
{
    public bool Is(LetterTraits trait) => (Traits & trait) != 0;
}

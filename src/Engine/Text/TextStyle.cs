namespace Engine.Text;

/// <summary>How a part of a text differs from the whole.</summary>
/// <param name="Size">Null for the whole text's.</param>
/// <param name="Color">Null for the whole text's; see <see cref="Engine.Color.Packed"/>.</param>
public readonly record struct TextStyle(bool IsBold, bool IsItalic, float? Size = null, uint? Color = null)
{
    public float SizeIn(in TextRequest request) => Size ?? request.Size;

    /// <summary>The part's colour, as faded as the whole text.</summary>
    public uint ColorIn(in TextRequest request)
    {
        if (Color is not { } own) return request.Color;
        uint alpha = (own >> 24) * (request.Color >> 24) / 255;
        return own & 0xFFFFFF | alpha << 24;
    }
}

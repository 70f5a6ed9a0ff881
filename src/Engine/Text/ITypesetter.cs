namespace Engine.Text;

/// <summary>Measures and sets texts. The window brings one with real letters; without a window <see cref="PlainTypesetter"/> serves.</summary>
public interface ITypesetter
{
    /// <summary>
    /// Rises when the glyphs moved to another texture: every text must be set anew. Until then the old texture still
    /// shows the texts that were set for it.
    /// </summary>
    int GlyphVersion { get; }

    /// <summary>
    /// Sets a text. Glyphs lie on whole pixels as counted from the room's lower left corner: they are sharp where that
    /// corner is on a whole pixel too.
    /// </summary>
    void Set(in TextRequest request, TextLayout layout);

    /// <summary>Finds lines, size and visible characters only. Cheap enough to try many sizes of a text.</summary>
    void Measure(in TextRequest request, TextLayout layout);
}

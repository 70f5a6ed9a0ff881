using Engine.Text;

namespace Engine.Desktop.Text;

/// <summary>A glyph of a letter.</summary>
/// <param name="Letter">The number of the letter that it belongs to.</param>
/// <param name="X">From the letter's left edge, as a multiple of its size.</param>
/// <param name="Y">Above the baseline, likewise.</param>
internal readonly record struct ShapedGlyph(FontFace Face, ushort Id, int Letter, float X, float Y);

/// <summary>A text with its glyphs chosen, for every size and room in which it may be set.</summary>
internal sealed record ShapedText(Letter[] Letters, ShapedGlyph[] Glyphs);

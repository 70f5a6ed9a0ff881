using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;

namespace Engine.Desktop.Text;

/// <summary>One style of one font on this machine: Skia draws its glyphs, HarfBuzz chooses and places them.</summary>
internal sealed class FontFace : IDisposable
{
    private readonly SKTypeface typeface;
    private readonly SKFont probe;
    private readonly Face face;
    private readonly HarfBuzzSharp.Font shaper;

    /// <param name="isBold">Whether bold is wanted: glyphs are thickened when the font has no bold of its own.</param>
    /// <param name="isItalic">Whether italic is wanted: glyphs are slanted when the font has none of its own.</param>
    public FontFace(SKTypeface typeface, bool isBold, bool isItalic)
    {
        this.typeface = typeface;
        IsThickened = isBold && typeface.FontWeight < (int)SKFontStyleWeight.SemiBold;
        IsSlanted = isItalic && typeface.FontSlant == SKFontStyleSlant.Upright;
        probe = new(typeface);
        face = new((_, tag) => Table(tag)) { UnitsPerEm = typeface.UnitsPerEm };
        shaper = new(face);
        shaper.SetFunctionsOpenType();
        shaper.SetScale(typeface.UnitsPerEm, typeface.UnitsPerEm);
        if (face.HasVariationData) // one file with all weights: Skia has chosen one of them
            shaper.SetVariations([.. typeface.VariationDesignPosition.Select(static axis => new Variation { Tag = (uint)axis.Axis, Value = axis.Value })]);
    }

    public bool IsThickened { get; }
    public bool IsSlanted { get; }
    public int UnitsPerEm => typeface.UnitsPerEm;

    public bool Has(int character) => probe.ContainsGlyph(character);

    public void Shape(HarfBuzzSharp.Buffer letters) => shaper.Shape(letters);

    public SKFont Sized(float pixels) => new(typeface, pixels, 1, IsSlanted ? -0.2f : 0)
    {
        Subpixel = true,
        Edging = SKFontEdging.Antialias,
        Hinting = SKFontHinting.Slight,
        Embolden = IsThickened,
    };

    /// <summary>Leaves the typeface alone: Skia hands the same one to everybody in this process who asks for it.</summary>
    public void Dispose()
    {
        shaper.Dispose();
        face.Dispose();
        probe.Dispose();
    }

    /// <summary>Only the tables that shaping asks for are read: a font of Chinese letters is large.</summary>
    private Blob? Table(Tag tag)
    {
        int size = typeface.GetTableSize(tag);
        if (size <= 0) return null;
        IntPtr memory = Marshal.AllocHGlobal(size);
        if (typeface.TryGetTableData(tag, 0, size, memory)) return new(memory, size, MemoryMode.ReadOnly, () => Marshal.FreeHGlobal(memory));
        Marshal.FreeHGlobal(memory);
        return null;
    }
}

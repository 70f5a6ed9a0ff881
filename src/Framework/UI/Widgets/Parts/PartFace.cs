using Engine.Rendering;
using Engine.Templates;

namespace GameFramework;

/// <summary>Stands at the root of a part of a screen, so that whoever uses the part says there what is to be read on it.</summary>
public sealed class PartFace : Component
{
    private const float SizeBehind = 0.8f;

    private float? signSize;

    /// <summary>Where the words stand, and the sign beside them.</summary>
    public Caption? Words { get; set; }

    /// <summary>The key of the words; without one they stay as the part has them.</summary>
    [TextKey]
    public string Key
    {
        get;
        set
        {
            field = value;
            Show();
        }
    } = "";

    /// <summary>The sign; null for none.</summary>
    public Sprite? Glyph
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>Whether the sign stands behind the words, a little smaller, as an arrow does.</summary>
    public bool IsGlyphBehind { get; set; }

    protected override void OnWake() => Show();

    private void Show()
    {
        if (!Words.Exists()) return;
        if (Key != "") Words.Key = Key;
        if (Words.Sign is not { IsDestroyed: false } sign) return;
        sign.Object.Active = Glyph != null;
        if (Glyph == null) return;
        Words.IsSignBehind = IsGlyphBehind;
        sign.Sprite = Glyph;
        sign.SetNativeSize();
        sign.Layout.Pivot = Glyph.Pivot;
        signSize ??= sign.Layout.LocalScale.X;
        sign.Layout.LocalScale = new(signSize.Value * (IsGlyphBehind ? SizeBehind : 1));
    }
}

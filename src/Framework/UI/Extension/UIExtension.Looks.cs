using Engine.Rendering;
using Engine.Text;
using Engine.UI;

namespace GameFramework;

// How widgets look: grey, bright, flashing, transparent.
public static partial class UIExtension
{
    private const float UsualBrightness = 1.5f, LeastHitAlpha = 0.3f;

    private static readonly PerGame<Material> grayMaterial = new(static () => new(Shaders.Gray));
    private static readonly PerGame<Material> markGrayMaterial = new(static () => new(Shaders.Gray));
    private static readonly PerGame<Material> lightMaterial = new(static () => new(Shaders.Light));
    private static readonly PerGame<Material> flashMaterial = new(static () => new(Shaders.Flash));

    public static void SetGray(this Image img, bool isGray = true) => Give(img, grayMaterial, isGray);

    /// <summary>Takes the colours, outlines and shadows from everything that is seen of an object, or gives them back.</summary>
    public static void SetGray(this SceneObject thing, bool isGray = true)
    {
        foreach (Graphic graphic in thing.GetAllBelow<Graphic>())
        {
            foreach (Component component in graphic.Object.Components)
                if (component is Shadow shadow) shadow.Enabled = !isGray;
            Give(graphic, grayMaterial, isGray);
        }
    }

    public static void SetGray(this Button button, bool isGray = true) => Give(button, grayMaterial, isGray);

    /// <summary>Takes the colours from a picture that lies in a mask.</summary>
    public static void SetGrayByUIMark(this Image img, bool isGray = true) => Give(img, markGrayMaterial, isGray);

    /// <inheritdoc cref="SetGrayByUIMark(Image, bool)"/>
    public static void SetGrayByUIMark(this SceneObject thing, bool isGray = true)
    {
        foreach (Graphic graphic in thing.GetAllBelow<Graphic>()) Give(graphic, markGrayMaterial, isGray);
    }

    /// <summary>Does nothing; see <see cref="SetGray(Button, bool)"/>.</summary>
    public static void SetGrayButton(this Button button, bool isGray = true) { }

    /// <param name="bright">How much brighter. All lit images share the value that was set last.</param>
    public static void SetLight(this Image img, bool isLight = true, float bright = UsualBrightness)
    {
        Give(img, lightMaterial, isLight);
        if (isLight) lightMaterial.Value.Set("_Bright", bright);
    }

    public static void SetLight(this Button button, bool isLight = true)
    {
        Give(button, lightMaterial, isLight);
        if (isLight) lightMaterial.Value.Set("_Bright", UsualBrightness);
    }

    public static void Setflash(this Image img, bool isFlash = true) => Give(img, flashMaterial, isFlash);

    public static void Setflash(this Button button, bool isFlash = true) => Give(button, flashMaterial, isFlash);

    public static void CloseAllLight(this Image img) => img.Material = null;

    /// <summary>Lets clicks go through where the button's picture is nearly transparent.</summary>
    public static void AlphaUnClick(this Button button)
    {
        if (PictureOf(button) is { } img) img.HitAlpha = LeastHitAlpha;
    }

    public static void SetAlpha(this Graphic graphic, float alpha) => graphic.Color = graphic.Color.WithAlpha(alpha);

    /// <summary>Gives a text without a font the usual one.</summary>
    public static void SetDefultFont(this Label text) => text.Font ??= Host.Assets.Resource<Font>("Font/UiDefault");

    private static Image? PictureOf(Button button) => button.Target.OrNull() as Image ?? button.Get<Image>();

    private static void Give(Graphic graphic, PerGame<Material> material, bool isOn) => graphic.Material = isOn ? material.Value : null;

    /// <summary>Gives it to the button's own picture and to all pictures below it.</summary>
    private static void Give(Button button, PerGame<Material> material, bool isOn)
    {
        if (PictureOf(button) is { } own) Give(own, material, isOn);
        foreach (Image img in button.Object.GetAllBelow<Image>()) Give(img, material, isOn);
    }
}

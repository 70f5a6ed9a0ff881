namespace Engine.UI;

/// <summary>Gives a rectangle the size that its text, picture or layout group wants.</summary>
public sealed class ContentFitter : LayoutRule
{
    private bool fitsWidth, fitsHeight;

    public bool FitsWidth
    {
        get => fitsWidth;
        set => Set(ref fitsWidth, value);
    }

    public bool FitsHeight
    {
        get => fitsHeight;
        set => Set(ref fitsHeight, value);
    }

    private protected override void Apply()
    {
        if (fitsWidth) Layout.Resize(width: LayoutWish.Of(Layout, 0));
        if (fitsHeight) Layout.Resize(height: LayoutWish.Of(Layout, 1));
    }
}

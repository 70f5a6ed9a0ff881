namespace Velk.Sdk;

public sealed class WXCreateBannerAdParam
{
    public string adUnitId = "";

    /// <summary>Seconds after which another one takes its place.</summary>
    public int adIntervals;

    public int FixedHeight;
    public Style style = new();

    /// <summary>Where it lies on the screen.</summary>
    public sealed class Style
    {
        public int left;
        public int top;
        public int width;
        public int height;
    }
}

namespace Velk.Sdk;

/// <summary>The notice against playing too long that some countries ask for.</summary>
public interface IAntiAddiction
{
    /// <param name="screen">What the notice crosses.</param>
    /// <param name="isTop">Whether it stands at the upper edge, not at the lower one.</param>
    void InitAntiAddiction(Transform parent, LayoutRect screen, bool isTop, float offsetY);

    void ShowAntiAddiction(string color, string text);

    void CloseAntiAddiction();
}

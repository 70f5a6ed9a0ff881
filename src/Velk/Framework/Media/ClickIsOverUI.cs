namespace GameFramework;

/// <summary>Tells whether a point of the screen belongs to the user interface; so far none does.</summary>
public sealed class ClickIsOverUI
{
    private static readonly PerGame<ClickIsOverUI> instance = new(static () => new());

    public static ClickIsOverUI Instance => instance.Value;

    public bool IsPointerOverUIObject(float x, float y) => false;
}

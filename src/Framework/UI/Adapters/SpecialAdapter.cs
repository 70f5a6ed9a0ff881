namespace UlmFramework.UI;

/// <summary>Keeps rectangles clear of a notch and of what the system draws at the screen's foot.</summary>
public sealed class SpecialAdapter : Behaviour
{
    public List<LayoutRect> _topRectTrans = [];
    public List<LayoutRect> _botRectTrans = [];
    public List<LayoutRect> _allRectTrans = [];

    protected override void OnStart()
    {
        AdaptTop(_topRectTrans);
        AdaptBottom(_botRectTrans);
        AdaptTop(_allRectTrans);
        AdaptBottom(_allRectTrans);
    }

    private void AdaptTop(List<LayoutRect> rects)
    {
        var change = new Vector2(0, Game.Screen.SafeArea.Max.Y - Game.Screen.Height);
        foreach (LayoutRect rect in rects) rect.OffsetMax += change;
    }

    private void AdaptBottom(List<LayoutRect> rects)
    {
        var change = new Vector2(0, Game.Screen.SafeArea.Y);
        foreach (LayoutRect rect in rects) rect.OffsetMin += change;
    }
}

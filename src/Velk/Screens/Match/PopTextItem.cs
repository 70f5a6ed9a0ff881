using Engine.UI;

namespace NewVelk.UI.MainMenu;

/// <summary>One line that rises over the screen; hidden, it can be shown again.</summary>
internal sealed class PopTextItem(SceneObject root)
{
    private const float Way = 500, Seconds = 7;
    private const int Upwards = 1;

    private readonly Label text = root.Transform.Find("contentTxt")!.Object.Need<Label>();

    public bool IsActive => root.Active;

    public void Show(string words, Color color)
    {
        root.Transform.LocalPosition = Vector3.Zero;
        root.Active = true;
        (text.Text, text.Color) = (words, color);
        root.Transform.MoveLocalTo(Upwards, Way, Seconds).OnDone(Clear);
    }

    public void Clear() => root.Active = false;
}

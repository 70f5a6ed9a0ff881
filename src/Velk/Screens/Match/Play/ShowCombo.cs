using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>Shows, whenever it is switched on, how many balls the running shot has potted. Its first child has the second figure.</summary>
public sealed class ShowCombo : Behaviour
{
    protected override void OnEnable()
    {
        var second = Transform.Children[0].Object.Need<Image>();
        int count = ScoreControl.I.GetComboCount();
        second.Enabled = count > 9;
        string figures = $"{count}";
        Need<Image>().SetSprite("Num" + figures[0]);
        if (second.Enabled) second.SetSprite("Num" + figures[1]);
    }
}

using NewVelk;

namespace UlmFramework.UI;

/// <summary>Lowers a row while the screen is so tall that it may have a notch. A window can take that shape at any time.</summary>
public sealed class NotchRoom : Behaviour
{
    private float lowered;

    /// <summary>How far, in units of the screen.</summary>
    public float Height { get; set; }

    protected override void OnEnable()
    {
        Game.Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDisable() => Game.Screen.Resized -= Fit;

    private void Fit()
    {
        float wanted = ToolControl.I.IsBang() ? Height : 0;
        Layout.AnchoredPosition += new Vector2(0, lowered - wanted);
        lowered = wanted;
    }
}

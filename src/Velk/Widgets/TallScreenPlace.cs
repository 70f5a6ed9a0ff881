using NewVelk;

namespace UlmFramework.UI;

/// <summary>
/// Some screens move a row by a fixed amount where the screen is tall. This puts it the other way first, so that it ends where
/// its template has it.
/// </summary>
public sealed class TallScreenPlace : Behaviour
{
    /// <summary>How far the screen moves it down.</summary>
    public float Drop { get; set; }

    protected override void OnWake()
    {
        if (ToolControl.I.IsBang()) Layout.AnchoredPosition += new Vector2(0, Drop);
    }
}

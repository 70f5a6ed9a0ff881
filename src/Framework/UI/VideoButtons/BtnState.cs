namespace GameFramework;

public enum BtnState
{
    Hide,

    /// <summary>Shown, but there is no video to play.</summary>
    ActiveNotClick,

    Active,
}

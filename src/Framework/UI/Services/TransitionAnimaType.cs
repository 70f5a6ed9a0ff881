namespace GameFramework;

public enum TransitionAnimaType
{
    None,
    /// <summary>The game is seen, or about to be.</summary>
    Show,
    /// <summary>All is black, or about to be.</summary>
    Hide,
}

namespace GameFramework;

/// <summary>Where the edges of a <see cref="ModelCut"/> come from.</summary>
public enum CutType
{
    /// <summary>The objects "UpSide", "DownSide", "LeftSide" and "RightSide" of the scene.</summary>
    UIItem,
    /// <summary>The play screen.</summary>
    SliderCue,
}

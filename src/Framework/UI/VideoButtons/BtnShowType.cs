namespace GameFramework;

/// <summary>When a button for a rewarded video is shown.</summary>
public enum BtnShowType
{
    /// <summary>When somebody asks for it.</summary>
    Condition,
    SingleShow,
    /// <summary>Again after each video.</summary>
    MultipleShow,
}

namespace GameFramework;

/// <summary>Something that is drawn the more often, the greater its weight.</summary>
public class RandomObject
{
    public int Weight { get; set; }
}

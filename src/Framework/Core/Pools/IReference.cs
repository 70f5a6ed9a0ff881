namespace GameFramework;

/// <summary>An object that a pool hands out again and again.</summary>
public interface IReference
{
    /// <summary>Makes it as good as new.</summary>
    void Clear();
}

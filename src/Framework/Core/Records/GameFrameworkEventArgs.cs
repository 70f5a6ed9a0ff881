namespace GameFramework;

/// <summary>What an event of the framework carries; a pool may use it again.</summary>
public abstract class GameFrameworkEventArgs : EventArgs
{
    /// <summary>Makes it as good as new.</summary>
    public abstract void Clear();
}

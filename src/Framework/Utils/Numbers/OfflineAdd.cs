namespace GameFramework;

/// <summary>A time in which more is gained than usual.</summary>
public sealed class OfflineAdd
{
    public int starTime;
    public int endTime;

    /// <summary>What is added, in ten-thousandths of the usual gain.</summary>
    public int multiple;
}

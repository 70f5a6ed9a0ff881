namespace GameFramework;

/// <summary>A line of the log as the collecting server gets it.</summary>
public sealed class MsgLogData
{
    public string time = "";
    public string appver = "";
    public string pkg = "";
    public string dev_id = "";
    public string message = "";
    public string orv_id = "";

    /// <summary>Counts the lines since the start.</summary>
    public int seq;
}

namespace GameFramework;

/// <summary>Lines of the log that travel together.</summary>
public sealed class Message : IDisposable
{
    /// <summary>Tells this batch from every other one, so that the server can drop what comes twice.</summary>
    public string? uuid;

    public List<MsgLogData> data = [];

    public void Dispose()
    {
        uuid = null;
        data = [];
    }
}

namespace GameFramework;

/// <summary>A conversation: the questions that still wait for their answers.</summary>
public sealed class AIChat : IDisposable
{
    private readonly Dictionary<int, AIChatRequest> requests = [];

    public bool IsDisposed { get; private set; }

    /// <summary>Sends nothing yet: a game that talks decides what it tells the service.</summary>
    public void Ask(string question, Action<string> answer) { }

    /// <summary>Hands on what has come. Whoever talks calls it each frame.</summary>
    public void OnUpdate()
    {
        foreach (AIChatRequest request in requests.Values.ToArray())
        {
            int state = request.Check();
            if (state == AIChatRequest.Waits) continue;
            if (state == AIChatRequest.Answered) request.CallBack();
            request.Dispose();
            requests.Remove(request.m_id);
        }
    }

    public void Dispose()
    {
        foreach (AIChatRequest request in requests.Values) request.Dispose();
        requests.Clear();
        IsDisposed = true;
    }

    internal void Await(AIChatRequest request) => requests.Add(request.m_id, request);
}

namespace Velk.Sdk;

/// <summary>Talks to the game's server; there is none yet.</summary>
public sealed class HttpManager
{
    private static readonly PerGame<HttpManager> instance = new(static () => new());

    public static HttpManager Instance => instance.Value;

    public void RequestUploadQueue(string key, string json) { }
}

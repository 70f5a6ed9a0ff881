using GameFramework;

namespace Velk.Sdk;

/// <summary>Where <see cref="HttpManager.Send"/> finds what it asks for.</summary>
public static class HttpUrl
{
    private static readonly PerGame<string> baseUrl = new(static () => "");
    private static readonly PerGame<Dictionary<HttpProtocolType, string>> added = new(static () => []);

    /// <param name="url">The server's address, without a slash at its end. An empty one keeps the last.</param>
    public static void InitUrls(string url)
    {
        if (!string.IsNullOrEmpty(url)) baseUrl.Value = url;
    }

    /// <returns>Empty when there is none.</returns>
    public static string GetUrl(HttpProtocolType protocol) =>
        Array.Find(HttpProtocol.All, row => row.Id == protocol && row is { IsCommon: true, Path: not "" }) is { } known
            ? known.Under(baseUrl.Value)
            : added.Value.GetValueOrDefault(protocol, "");

    /// <summary>Adds a request that the game does not know by itself.</summary>
    public static void AddUrl(HttpProtocolType protocol, string url, bool followsBase)
    {
        if (!added.Value.TryAdd(protocol, followsBase ? baseUrl.Value + url : url)) CLog.Error($"重复定义的协议Url{(int)protocol}");
    }

    /// <summary>Forgets what was added.</summary>
    public static void ClearUrls() => added.Value.Clear();
}

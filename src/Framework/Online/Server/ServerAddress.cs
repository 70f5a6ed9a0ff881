using GameFramework;

namespace Velk.Sdk;

/// <summary>Which addresses are fit for what belongs to a player: none that others on the line could read or change.</summary>
public static class ServerAddress
{
    /// <summary>Whether the line is secret, or leads only to this machine itself.</summary>
    public static bool IsSafe(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) && (uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp && uri.IsLoopback);

    /// <param name="host">A name, perhaps with a port, and nothing else.</param>
    /// <returns>Null for no host, and for one that cannot be.</returns>
    public static string? Of(string host, string path)
    {
        if (host == "") return null;
        if (Uri.TryCreate($"https://{host}", UriKind.Absolute, out Uri? uri) && host.Equals(uri.Authority, StringComparison.OrdinalIgnoreCase))
            return $"{(uri.IsLoopback ? Uri.UriSchemeHttp : Uri.UriSchemeHttps)}://{host}{path}";
        CLog.Error("The game's server must be named by its host alone, such as play.example or localhost:8080.");
        return null;
    }
}

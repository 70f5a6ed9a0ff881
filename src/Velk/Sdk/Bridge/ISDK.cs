namespace Velk.Sdk;

/// <summary>The platform that a mini-game runs on.</summary>
public interface ISDK
{
    string WebGlGetStringSync(string key, string fallback);

    void WebGlSetStringSync(string key, string value);

    /// <summary>The folder with the separately delivered bundles of a game; empty while it is not there.</summary>
    string GetGoogleAssetPath(string moduleName) => "";
}

using System.Globalization;

namespace GameFramework;

/// <summary>A list of bundles as downloads need it: where each one comes from stands beside it.</summary>
public sealed class ABResInfo : IDisposable
{
    /// <param name="isStreaming">Whether the listed files came with the program.</param>
    public ABResInfo(string text, bool isStreaming)
    {
        string[] lines = text.Split('\n');
        string[] head = lines[0].Split('|');
        (Version, VersionData) = (int.Parse(head[0], CultureInfo.InvariantCulture), head[1]);
        foreach (string line in lines.AsSpan(1))
            if (line.Split('|') is [var file, var obfuscatorName, var md5, var size, ..])
                dicFileInfo[file] = new(file, obfuscatorName, md5, ulong.Parse(size, CultureInfo.InvariantCulture), isStreaming, isStreaming ? Version : 0);
    }

    public long Version { get; }

    public string VersionData { get; }

    public Dictionary<string, ABResFile> dicFileInfo { get; } = [];

    public void Dispose() => dicFileInfo.Clear();
}

/// <summary>A line of an <see cref="ABResInfo"/>.</summary>
public sealed record ABResFile(string File, string ObfuscatorName, string MD5, ulong Size, bool isStreaming, long Version)
{
    public string GetFileString() => $"{File}|{MD5}|{Size}|{isStreaming}|{Version}";
}

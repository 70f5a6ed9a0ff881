namespace GameFramework;

/// <summary>What the file manager asks of the disk; a test puts one in its place that fails.</summary>
internal class Disk
{
    /// <summary>Replaces a file whole or leaves it as it was.</summary>
    /// <param name="previous">Where the old state goes; null drops it.</param>
    public virtual void Write(string path, ReadOnlySpan<byte> content, string? previous) => WholeFile.Write(path, content, previous);
}

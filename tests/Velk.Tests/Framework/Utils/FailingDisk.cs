using GameFramework;

namespace Velk.Tests.Framework;

/// <summary>A disk that fails when a test wants it to.</summary>
internal sealed class FailingDisk : Disk
{
    public enum Fault { None, Full, Refused }

    public Fault Now;

    public int Writes;

    public override void Write(string path, ReadOnlySpan<byte> content, string? previous)
    {
        Writes++;
        switch (Now)
        {
            case Fault.Full:
                File.WriteAllBytes(path + ".new", content[..(content.Length / 2)]);
                throw new IOException("There is not enough space on the disk.");
            case Fault.Refused:
                throw new UnauthorizedAccessException("Access to the path is denied.");
            default:
                base.Write(path, content, previous);
                break;
        }
    }
}

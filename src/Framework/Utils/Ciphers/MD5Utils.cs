using System.Text;
using Digest = System.Security.Cryptography.MD5;

namespace GameFramework;

/// <summary>MD5 digests as 32 lower-case hexadecimal digits.</summary>
public static class MD5Utils
{
    /// <summary>The digest of the text's UTF-8 bytes; empty, with a line in the log, when there is no text.</summary>
    public static string MD5(string text)
    {
        try
        {
            return Convert.ToHexStringLower(Digest.HashData(Encoding.UTF8.GetBytes(text)));
        }
        catch (Exception error)
        {
            CLog.Error($"MD5计算发生异常[{text}] [{error.Message}]");
            return "";
        }
    }

    /// <param name="size">The file's length in bytes.</param>
    public static string MD5File(string path, out long size)
    {
        using FileStream file = File.OpenRead(path);
        size = file.Length;
        return Convert.ToHexStringLower(Digest.HashData(file));
    }
}

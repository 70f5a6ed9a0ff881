namespace GameFramework;

/// <summary>
/// Files that are the player's property. One is replaced whole, and its last state stays beside it; one that cannot be
/// read is laid aside. So the newest whole state is always found, whatever befell the file since.
/// </summary>
internal static class PlayerFiles
{
    public static bool Exists(string path) => File.Exists(path) || File.Exists(Previous(path));

    /// <returns>Whether it is on the disk now; if not, the player has been told.</returns>
    public static bool Save(string path, byte[] content)
    {
        if (content.Length > 0) return FileManager.Instance.Write(path, content, Previous(path));
        Delete(path);
        return true;
    }

    /// <summary>The newest state that can be read, or null.</summary>
    /// <param name="read">Makes something of the content, or throws when it is damaged.</param>
    /// <param name="failed">Told of every state that could not be read.</param>
    public static T? Read<T>(string path, Func<byte[], T> read, Action<Exception> failed) where T : class
    {
        foreach (string state in new[] { path, Previous(path) })
        {
            if (!File.Exists(state)) continue;
            try
            {
                byte[] content = WholeFile.Read(state);
                return content.Length > 0 ? read(content) : throw new InvalidDataException("The file is empty.");
            }
            catch (Exception error)
            {
                failed(error);
                string? aside = WholeFile.LayAside(state);
                Log.Warning(aside == null ? $"{state} is damaged and cannot be moved." : $"The damaged {state} lies in {aside} now.");
            }
        }
        return null;
    }

    public static void Delete(string path)
    {
        File.Delete(path);
        File.Delete(Previous(path));
    }

    private static string Previous(string path) => path + ".previous";
}

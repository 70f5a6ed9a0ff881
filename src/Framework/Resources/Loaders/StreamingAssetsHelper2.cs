namespace GameFramework;

public static class StreamingAssetsHelper2
{
    /// <summary>Whether a file came with the program.</summary>
    /// <param name="path">From the content folder on; what leads out of it is not there.</param>
    public static bool FileExists(string path)
    {
        string folder = Path.GetFullPath(GameHost.Current.Settings.ContentFolder) + Path.DirectorySeparatorChar;
        string file = Path.GetFullPath(Path.Combine(folder, path));
        return file.StartsWith(folder, StringComparison.Ordinal) && File.Exists(file);
    }
}

namespace GameFramework;

public sealed partial class FileManager
{
    /// <summary>Copies a file over another one, if it is there.</summary>
    public void CopyFile(string from, string to)
    {
        if (!File.Exists(from)) return;
        CheckFileSavePath(to, true);
        Disk.Write(to, File.ReadAllBytes(from), null);
    }

    /// <inheritdoc cref="CopyFile"/>
    public void MoveFile(string from, string to)
    {
        if (File.Exists(from)) File.Move(from, to, overwrite: true);
    }

    /// <summary>Moves a folder, if it is there, to a place that is free or an empty folder.</summary>
    public void MoveFolder(string from, string to)
    {
        if (!Directory.Exists(from)) return;
        Directory.CreateDirectory(to);
        Directory.Delete(to);
        Directory.Move(from, to);
    }

    public void DelFile(string path)
    {
        if (File.Exists(path)) File.Delete(path);
    }

    /// <inheritdoc cref="DelFile"/>
    public void DeleteFile(string path) => DelFile(path);

    /// <summary>Deletes a folder with everything in it.</summary>
    public void DelFolder(string folder)
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }

    /// <summary>Deletes a folder with everything in it, also files that are protected from it.</summary>
    public void DelDir(string folder)
    {
        if (!Directory.Exists(folder)) return;
        foreach (string file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
            File.SetAttributes(file, FileAttributes.Normal);
        DelFolder(folder);
    }

    /// <summary>Deletes everything in a folder, but not the folder.</summary>
    public void DeletDir(string folder)
    {
        if (!Directory.Exists(folder)) return;
        try
        {
            foreach (string below in Directory.GetDirectories(folder)) DelFolder(below);
            foreach (string file in Directory.GetFiles(folder)) File.Delete(file);
        }
        catch (Exception error)
        {
            CLog.Log("删除文件夹发生异常=" + error);
        }
    }

    /// <summary>Deletes the folder and those below it as far as they hold no file.</summary>
    /// <returns>Whether the folder itself could go.</returns>
    public bool RemoveEmptyDirectory(string folder)
    {
        if (string.IsNullOrEmpty(folder)) throw new GameFrameworkException("Directory name is invalid.");
        try
        {
            bool isEmpty = true;
            foreach (string below in Directory.GetDirectories(folder)) isEmpty &= RemoveEmptyDirectory(below);
            if (!isEmpty || Directory.GetFiles(folder).Length > 0) return false;
            Directory.Delete(folder);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>All files below a folder with an ending in any case, or with any ending; null without the folder.</summary>
    public List<string>? GetAllFiles(string folder, string? ext) =>
        Directory.Exists(folder) ? List(folder, true, found => string.IsNullOrEmpty(ext) || HasEnding(found, ext)) : null;

    /// <summary>All files below a folder but those with an ending; null without the folder.</summary>
    public List<string>? GetAllFilesExcept(string folder, string ext) =>
        Directory.Exists(folder) ? List(folder, true, found => found != ext) : null;

    /// <summary>All files below a folder with one of some endings in any case.</summary>
    public List<string> GetAllFilesIncludeList(string folder, List<string> exts) =>
        List(folder, true, found => exts.Exists(ext => HasEnding(found, ext)));

    /// <summary>All files below a folder with none of some endings in any case.</summary>
    public List<string> GetAllFilesExceptList(string folder, List<string> exts) =>
        List(folder, true, found => !exts.Exists(ext => HasEnding(found, ext)));

    /// <summary>The files in a folder with an ending.</summary>
    public List<string> GetSubFiles(string folder, string ext) =>
        Directory.Exists(folder) ? List(folder, false, found => found == ext) : [];

    /// <summary>The files in a folder but those with an ending.</summary>
    public List<string> GetSubFilesExcept(string folder, string ext) =>
        Directory.Exists(folder) ? List(folder, false, found => found != ext) : [];

    /// <summary>The folders in a folder; null without the folder.</summary>
    public List<string>? GetSubFolders(string folder) =>
        Directory.Exists(folder) ? [.. Directory.GetDirectories(folder).Select(FullPath)] : null;

    /// <summary>Full paths with slashes, a folder's own files before those below it.</summary>
    private static List<string> List(string folder, bool withFoldersBelow, Predicate<string?> isWanted)
    {
        List<string> files = [.. Directory.GetFiles(folder).Select(FullPath).Where(file => isWanted(FilePathHelper.GetExName(file)))];
        if (withFoldersBelow)
            foreach (string below in Directory.GetDirectories(folder)) files.AddRange(List(below, true, isWanted));
        return files;
    }

    private static bool HasEnding(string? found, string ext) => string.Equals(found, ext, StringComparison.OrdinalIgnoreCase);

    private static string FullPath(string path) => StringTools.ChangePathFormat(Path.GetFullPath(path));
}

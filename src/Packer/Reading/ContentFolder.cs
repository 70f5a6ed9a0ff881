namespace Packer.Reading;

/// <summary>Everything that people wrote for the game, in memory.</summary>
internal sealed class ContentFolder
{
    private readonly Dictionary<string, ContentFile> files;

    public ContentFolder(string folder)
    {
        folder = Path.GetFullPath(folder);
        if (!Directory.Exists(folder)) throw new DirectoryNotFoundException($"There is no content folder {folder}.");
        files = Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).AsParallel()
            .Select(path => new ContentFile(Path.GetRelativePath(folder, path).Replace('\\', '/'), path, File.ReadAllBytes(path)))
            .ToDictionary(file => file.Path);
        FullPath = folder;
    }

    public string FullPath { get; }

    public ContentFile? Find(string path) => files.GetValueOrDefault(path);

    /// <summary>The files below a folder with an ending, by their paths.</summary>
    public IReadOnlyList<ContentFile> In(string folder, string ending) =>
    [
        .. files.Values.Where(file => file.Path.StartsWith(folder + "/", StringComparison.Ordinal) && file.Path.EndsWith(ending, StringComparison.Ordinal))
            .OrderBy(file => file.Path, StringComparer.Ordinal),
    ];
}

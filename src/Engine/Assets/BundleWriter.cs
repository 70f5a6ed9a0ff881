using System.IO.Compression;
using System.Text;
using Engine.Audio;
using Engine.Rendering;
using Engine.Text;

namespace Engine.Assets;

/// <summary>
/// Packs assets into a bundle. Their names are paths without an ending; the first one is the main asset. The same content
/// always gives the same bytes.
/// </summary>
public sealed class BundleWriter
{
    private static readonly DateTimeOffset NoTime = new(1980, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private readonly List<(string Path, byte[] Content, CompressionLevel Level)> files = [];

    public void AddTemplate(string name, string xml) => Add(name, "template", xml);

    public void AddScene(string name, string xml) => Add(name, "scene", xml);

    /// <param name="xml">Such as <c>&lt;material shader="Gray" /&gt;</c>.</param>
    public void AddMaterial(string name, string xml) => Add(name, "material", xml);

    public void AddText(string name, string text) => Add(name, "txt", text);

    /// <param name="families">The fonts to take, the best one first.</param>
    public void AddFont(string name, IEnumerable<string> families) => Add(name, "font", string.Join('\n', families));

    public void AddPicture(string name, Texture picture) => Add(name, "picture", PictureFile.Write(picture), CompressionLevel.NoCompression);

    /// <param name="sprites">All cut from one texture.</param>
    public void AddAtlas(string name, IReadOnlyList<Sprite> sprites)
    {
        if (sprites.Any(sprite => sprite.Texture != sprites[0].Texture)) throw new ArgumentException($"The sprites of {name} do not share one texture.");
        Add(name, "atlas", AtlasFile.Write(sprites));
        AddPicture(name, sprites[0].Texture);
    }

    public void AddSound(string name, AudioClip sound) => Add(name, "sound", SoundFile.Write(sound), CompressionLevel.NoCompression);

    /// <summary>Adds the list of what each bundle needs.</summary>
    public void AddManifest(string name, BundleManifest manifest) => Add(name, "manifest", manifest.ToString());

    /// <summary>Adds an asset of any kind that <see cref="AssetFormat"/> knows.</summary>
    public void Add(string name, string ending, string text) => Add(name, ending, Encoding.UTF8.GetBytes(text));

    public void Add(string name, string ending, byte[] content, CompressionLevel level = CompressionLevel.SmallestSize)
    {
        if (AssetFormat.Find(ending) == null) throw new ArgumentException($"No asset is read from .{ending} files.");
        files.Add(($"{name}.{ending}", content, level));
    }

    public byte[] ToArray()
    {
        var bytes = new MemoryStream();
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
            foreach ((string path, byte[] content, CompressionLevel level) in files)
            {
                ZipArchiveEntry entry = archive.CreateEntry(path, level);
                entry.LastWriteTime = NoTime;
                using Stream stream = entry.Open();
                stream.Write(content);
            }
        return bytes.ToArray();
    }
}

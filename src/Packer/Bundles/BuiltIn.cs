using System.IO.Compression;
using Engine.Assets;
using Engine.Audio;
using Engine.Rendering;
using Engine.Templates;
using Engine.Text;
using Packer.Reading;
using Packer.Sounds;

namespace Packer.Bundles;

/// <summary>
/// What the game needs before it has opened any bundle, or asks for by a path alone: its first scene and texts, sounds, fonts,
/// and the templates and materials of the folder <c>resources</c>.
/// </summary>
internal static class BuiltIn
{
    public const string Name = "resources", Folder = "resources";

    private const string FirstScene = "MineGameMain", FirstTemplate = "UI/UICanvas", Materials = "Materials/";

    public static Parcel Pack(ContentFolder content, IReadOnlyList<Recipe> sounds, string frameworkTexts, Cache cache, Mistakes mistakes)
    {
        IReadOnlyList<ContentFile> fonts = content.In("fonts", ".txt");
        string? scene = content.Find($"scenes/{FirstScene}.xml")?.Text, canvas = content.Find($"templates/{FirstTemplate}.xml")?.Text;
        List<(string Path, string Xml)> written =
            [.. content.In(Folder, ".xml").Select(file => (file.Path[(Folder.Length + 1)..^".xml".Length], file.Text))];
        string key = Hash.Of([frameworkTexts, scene ?? "", canvas ?? "", .. sounds.Select(sound => sound.Key),
            .. fonts.Select(font => font.Name + font.Text), .. written.Select(file => file.Path + file.Xml)]);
        return new(Name, key, bundle =>
        {
            bundle.AddText("Config/GFLanguageConfig", frameworkTexts);
            if (scene != null) bundle.AddScene(FirstScene, scene);
            if (canvas != null) bundle.AddTemplate("Prefabs/" + FirstTemplate, canvas);
            foreach (ContentFile font in fonts) bundle.AddFont("Font/" + font.Name, font.Text.Split('\n'));
            foreach ((string path, string xml) in written)
                if (path.StartsWith(Materials)) bundle.AddMaterial(path, xml);
                else bundle.AddTemplate(path, xml);
            return AddSounds(bundle, sounds, cache, mistakes);
        })
        {
            Assets =
            [
                (typeof(Mesh), nameof(Shapes.Ball)), (typeof(Mesh), nameof(Shapes.Square)),
                .. fonts.Select(font => (typeof(Font), "Font/" + font.Name)),
                .. written.Select(file => (file.Path.StartsWith(Materials) ? typeof(Material) : typeof(Template), file.Path)),
                .. sounds.Select(sound => (typeof(AudioClip), sound.Path)),
            ],
        };
    }

    private static bool AddSounds(BundleWriter bundle, IReadOnlyList<Recipe> sounds, Cache cache, Mistakes mistakes)
    {
        byte[][]?[] played = [.. sounds.AsParallel().AsOrdered().WithExecutionMode(ParallelExecutionMode.ForceParallelism)
            .Select(sound => Play(sound, cache, mistakes))];
        foreach ((Recipe sound, byte[][]? variants) in sounds.Zip(played))
            for (int variant = 0; variant < variants?.Length; variant++)
                bundle.Add(sound.Path + (variant == 0 ? "" : $"-{variant + 1}"), sound.IsMusic ? "music" : "sound", variants[variant], CompressionLevel.NoCompression);
        return !played.Contains(null);
    }

    /// <summary>A file for each variant; the cache keeps them one behind the other.</summary>
    private static byte[][]? Play(Recipe sound, Cache cache, Mistakes mistakes)
    {
        byte[]? kept = cache.Get(sound.Key, () => mistakes.Try(() =>
        {
            using var all = new MemoryStream();
            using var writer = new BinaryWriter(all);
            foreach (byte[] file in SoundRenderer.Render(sound))
            {
                writer.Write(file.Length);
                writer.Write(file);
            }
            return all.ToArray();
        }));
        if (kept == null) return null;
        var files = new List<byte[]>();
        using var reader = new BinaryReader(new MemoryStream(kept));
        while (reader.BaseStream.Position < kept.Length) files.Add(reader.ReadBytes(reader.ReadInt32()));
        return [.. files];
    }
}

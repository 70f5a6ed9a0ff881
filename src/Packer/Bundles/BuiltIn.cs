using System.IO.Compression;
using System.Text;
using Engine.Assets;
using Packer.Reading;
using Packer.Sounds;

namespace Packer.Bundles;

/// <summary>What the game needs before it has opened any bundle, or asks for by a path alone: sounds, fonts and its first texts.</summary>
internal sealed class BuiltIn(ContentFolder content, Cache cache, Mistakes mistakes)
{
    public Parcel Pack(string frameworkTexts)
    {
        IReadOnlyList<ContentFile> sounds = content.In("sounds", ".txt"), fonts = content.In("fonts", ".txt");
        return new("resources", Hash.Of([Hash.Program, frameworkTexts, .. sounds.Concat(fonts).SelectMany(file => (string[])[file.Path, file.Text])]), bundle =>
        {
            bundle.AddText("Config/GFLanguageConfig", frameworkTexts);
            foreach (ContentFile font in fonts) bundle.AddFont("Font/" + font.Name, font.Text.Split('\n'));
            byte[][]?[] played = [.. sounds.AsParallel().AsOrdered().WithExecutionMode(ParallelExecutionMode.ForceParallelism).Select(Play)];
            for (int i = 0; i < sounds.Count && played[i] is { } variants; i++)
                for (int variant = 0; variant < variants.Length; variant++)
                    bundle.Add(new Recipe(sounds[i]).Path + (variant == 0 ? "" : $"-{variant + 1}"), "wav", variants[variant], CompressionLevel.NoCompression);
            return !played.Contains(null);
        });
    }

    /// <summary>A file for each variant; they are kept one behind the other.</summary>
    private byte[][]? Play(ContentFile file)
    {
        byte[]? kept = cache.Get(Hash.Of(Hash.Program, file.Name, file.Text), () =>
        {
            try
            {
                using var all = new MemoryStream();
                using var writer = new BinaryWriter(all, Encoding.UTF8);
                foreach (byte[] wave in SoundRenderer.Render(file))
                {
                    writer.Write(wave.Length);
                    writer.Write(wave);
                }
                return all.ToArray();
            }
            catch (SlipException slip)
            {
                mistakes.Add(file, slip.Line, slip.Message);
                return null;
            }
        });
        if (kept == null) return null;
        var waves = new List<byte[]>();
        using var reader = new BinaryReader(new MemoryStream(kept));
        while (reader.BaseStream.Position < kept.Length) waves.Add(reader.ReadBytes(reader.ReadInt32()));
        return [.. waves];
    }
}

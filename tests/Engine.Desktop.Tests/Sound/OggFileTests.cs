using Engine.Audio;
using Engine.Desktop.Sound;

namespace Engine.Desktop.Tests.Sound;

public sealed class OggFileTests
{
    private static byte[] Tone
    {
        get
        {
            using Stream file = typeof(OggFileTests).Assembly.GetManifestResourceStream("tone.ogg")!;
            using MemoryStream bytes = new();
            file.CopyTo(bytes);
            return bytes.ToArray();
        }
    }

    [Fact]
    public void AToneComesOutAtItsLengthPitchAndLoudness()
    {
        AudioClip clip = OggFile.Read(Tone);
        Assert.Equal((0.5f, 1, 22050), (clip.Length, clip.Channels, clip.Rate));
        short[] middle = clip.Samples[2000..9000];
        int waves = middle.Zip(middle.Skip(1)).Count(pair => pair.First < 0 && pair.Second >= 0);
        Assert.InRange(waves, 139, 141); // 441 a second
        Assert.InRange(middle.Max(), 14500, 17500);
    }

    [Fact]
    public void AFileThatIsNoneSaysSo() => Assert.Throws<InvalidDataException>(() => OggFile.Read(new byte[5000]));
}

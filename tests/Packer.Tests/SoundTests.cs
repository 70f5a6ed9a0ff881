using Engine.Assets;
using Engine.Audio;

namespace Packer.Tests;

public sealed class SoundTests : IDisposable
{
    private readonly Workshop workshop = new();

    public void Dispose() => workshop.Dispose();

    [Fact]
    public void A_recipe_becomes_a_clip_for_each_variant_and_a_row_of_the_list()
    {
        workshop.Write("sounds/1002-knock.txt", "level -20\nroom -70\nvariants 2\nhit 0 contact 0.3..2 modes 415:60,880:40\n");
        Assert.Empty(workshop.Pack().Mistakes);

        using var game = new GameHost(new() { ContentFolder = workshop.Output });
        AudioClip first = game.Assets.Resource<AudioClip>("Audio/Once/knock")!,
            second = game.Assets.Resource<AudioClip>("Audio/Once/knock-2")!;
        Assert.Equal((48000, 2), (first.Rate, first.Channels));
        Assert.NotEqual(first.Samples, second.Samples);
        Assert.InRange(first.Samples.Max(sample => Math.Abs((int)sample)), 500, 30_000);
        Assert.Equal((0, 0), (first.Samples[0], first.Samples[^1]));
        Assert.Equal("""{"Datas":[{"id":1002,"VoiceType":2,"Atype":1,"Ptype":1,"StartTime":0,"EndTime":0,"Vol":1,"ResPath":"Audio/Once/knock.wav"}]}""",
            workshop.Open("data/config.bundle").Load<TextAsset>("AudioConfig")!.Text);
    }
}

using System.Numerics;
using Engine.Rendering;
using Packer.Pictures;

namespace Packer.Tests;

public sealed class PictureTests : IDisposable
{
    private readonly Workshop workshop = new();

    public void Dispose() => workshop.Dispose();

    [Fact]
    public void Sprites_bear_the_names_sizes_and_slices_of_their_row()
    {
        workshop.Write("pictures/pictures.csv",
            "picture,use,slices,home,names,scale\nui/card-*,,6 0,Icons,Card* Ground*,2\nui/sky,,,Textures/,loading_{language},\n")
            .Draw("ui/sky", "#0000ff")
            .Write("pictures/ui/card-3.svg",
                """<svg xmlns="http://www.w3.org/2000/svg" viewBox="-5 -20 20 40"><rect x="-5" y="-20" width="20" height="40" fill="#ff0000"/></svg>""");
        Assert.Empty(workshop.Pack().Mistakes);

        SpriteAtlas icons = workshop.Open("uiatlas/icons.spriteatlas.bundle").Load<SpriteAtlas>("Icons")!;
        Sprite card = icons.Find("Ground3")!;
        Assert.Equal(icons.Find("Card3")!.Pixels, card.Pixels);
        Assert.Equal((new Vector2(20, 40), new Vector2(40, 80), new Vector2(0.25f, 0.5f), new Vector4(6, 0, 6, 0)),
            (card.Size, card.Pixels.Size, card.Pivot, card.Border));
        Texture sky = workshop.Open("textures/loading_zh_cn.png.bundle").Load<Texture>("Textures/loading_ZH_CN")!;
        Assert.Equal((16, 16), (sky.Width, sky.Height));
    }

    [Fact]
    public void One_recipe_paints_all_pictures_of_a_cue()
    {
        workshop.Write("cues/7.txt", "# Red, with a blue end.\nband tip end FF0000\nband sleeve end 0000FF\n").Pack();
        SpriteAtlas cues = workshop.Open("uiatlas/cues.spriteatlas.bundle").Load<SpriteAtlas>("cues")!;
        (string Name, Vector2 Size, Vector2 Red, Vector2 Blue)[] views =
        [
            ("cue-7", new(34, 1080), new(17, 400), new(17, 1000)), ("cue-7-large", new(124, 1136), new(62, 400), new(62, 1040)),
            ("cue-7-rack", new(524, 96), new(300, 48), new(40, 48)), ("cue-7-card", new(400, 560), new(222, 240), new(90, 465)),
        ];
        foreach ((string name, Vector2 size, Vector2 red, Vector2 blue) in views)
        {
            Sprite view = cues.Find(name)!;
            Assert.Equal(size, view.Size);
            Assert.True(Redness(red) > 0.3f, name);
            Assert.True(Redness(blue) < -0.3f, name);

            float Redness(Vector2 at) => Workshop.PixelOf(view, (int)at.X, (int)(size.Y - at.Y)) is var pixel ? pixel.R - pixel.B : 0;
        }
    }

    [Fact]
    public void Neighbours_in_an_atlas_never_mix()
    {
        workshop.Draw("ui/a", "#ff0000", 40).Draw("ui/b", "#00ff00", 24).Draw("ui/c", "#0000ff", 9);
        workshop.Pack();
        foreach (Sprite sprite in workshop.Open("uiatlas/ui.spriteatlas.bundle").Load<SpriteAtlas>("ui")!.Sprites)
            for (int beyond = 1; beyond <= 4; beyond++)
            {
                Color own = Workshop.PixelOf(sprite, 1, 1);
                Assert.Equal(own, Workshop.PixelOf(sprite, -beyond, 0));
                Assert.Equal(own, Workshop.PixelOf(sprite, (int)sprite.Pixels.Width - 1 + beyond, (int)sprite.Pixels.Height - 1 + beyond));
            }
    }

    [Fact]
    public void A_page_wastes_little_and_nothing_overlaps()
    {
        var random = new Random(5);
        (int Width, int Height)[] sizes = [.. Enumerable.Range(0, 120).Select(_ => (random.Next(8, 200), random.Next(8, 200)))];
        var (width, height, places) = Shelf.Lay(sizes, 4096)!.Value;

        Rect[] laid = [.. sizes.Zip(places, (size, place) => new Rect(place.X, place.Y, size.Width, size.Height))];
        for (int i = 0; i < laid.Length; i++)
            Assert.DoesNotContain(laid[..i], laid[i].Overlaps);
        Assert.All(laid, rect => Assert.True(rect.Max.X <= width && rect.Max.Y <= height));
        Assert.InRange(sizes.Sum(size => size.Width * size.Height) / (double)(width * height), 0.88, 1);
        Assert.Null(Shelf.Lay([(100, 100), (100, 100)], 120));
    }
}

using System.Numerics;
using Engine.Rendering;
using static Engine.Desktop.Tests.Drawing.SampleRenderer;

namespace Engine.Desktop.Tests.Drawing;

[Collection("SDL")]
public sealed class SnapshotTests
{
    private static readonly Color Half = new(1, 0.5f, 0, 0.5f);

    [Theory]
    [InlineData(Blend.Alpha, "997333")]
    [InlineData(Blend.Additive, "B3A666")]
    [InlineData(Blend.Multiply, "333333")]
    [InlineData(Blend.Opaque, "804000")]
    public void Colours_meet_what_is_there_as_the_blend_says(Blend blend, string expected)
    {
        using var game = new GameHost();
        SampleRenderer sample = In(game, Color.Hex("336666"));
        DrawCall quad = Quad(new(0, 0, 1080, 1920), blend == Blend.Multiply ? new(1, 0.5f, 0.5f) : Half);
        quad.Material.Blend = blend;
        sample.Calls.Add(quad);

        Assert.Equal(expected, Snapshot.Take(game, 54, 96)[20, 20].ToString()[..6]);
    }

    [Fact]
    public void Masks_nest_and_can_be_turned_round()
    {
        using var game = new GameHost();
        SampleRenderer sample = In(game);
        DrawCall outer = Quad(new(0, 0, 500, 1920), Color.White), inner = Quad(new(0, 0, 1080, 1000), Color.White);
        DrawCall Step(DrawCall mask, StencilUse use, int level) => mask with { Stencil = use, StencilLevel = level, IsInvisible = true };
        DrawCall Fill(Color color, StencilUse use, int level) => Quad(new(0, 0, 1080, 1920), color) with { Stencil = use, StencilLevel = level };
        sample.Calls.AddRange([
            Step(outer, StencilUse.Open, 0), Step(inner, StencilUse.Open, 1),
            Fill(new(1, 0, 0), StencilUse.Inside, 2), Fill(new(0, 1, 0), StencilUse.Outside, 2),
            Step(inner, StencilUse.Close, 1), Step(outer, StencilUse.Close, 0),
            Quad(new(0, 900, 1080, 200), new(0, 0, 1))]);

        Snapshot shot = Snapshot.Take(game, 108, 192);

        Assert.Equal(["FF0000", "00FF00", "000000", "0000FF"], new[] { shot[10, 180], shot[10, 20], shot[80, 180], shot[80, 92] }.Select(color => color.ToString()[..6]));
    }

    [Fact]
    public void Clips_cut_in_units_of_the_screen_and_of_the_world()
    {
        using var game = new GameHost();
        SampleRenderer sample = In(game);
        DrawCall clipped = Quad(new(0, 0, 1080, 960), Color.White) with { Clip = new Rect(100, 0, 200, 1920) };
        DrawCall bounded = Quad(new(0, 960, 1080, 960), Color.White);
        foreach ((string name, float value) in new[] { ("_MinX", 500f), ("_MaxX", 700f), ("_MinY", 0f), ("_MaxY", 1920f) }) bounded.Material.Set(name, value);
        sample.Calls.AddRange([clipped, bounded]);

        Snapshot shot = Snapshot.Take(game, 540, 960);

        Assert.Equal((50, 149), Lit(700));
        Assert.Equal((250, 349), Lit(200));

        (int, int) Lit(int y)
        {
            var lit = Enumerable.Range(0, 540).Where(x => shot[x, y].R > 0.6f).ToList();
            return (lit[0], lit[^1]);
        }
    }

    [Fact]
    public void A_picture_is_decoded_as_fine_as_the_window_shows_it()
    {
        using var game = new GameHost();
        List<bool> halved = [];
        var stripes = new Texture(1080, 1920, isHalf =>
        {
            halved.Add(isHalf);
            return [.. Enumerable.Range(0, 1080 * 1920 * (isHalf ? 1 : 4)).Select(i => isHalf ? (byte)128 : (byte)(i / 4 % 2 * 255))];
        });
        In(game).Calls.Add(Quad(new(0, 0, 1080, 1920), Color.White, texture: stripes));

        Snapshot small = Snapshot.Take(game, 540, 960);
        Assert.Equal(540 * 960 * 4, stripes.MemorySize);
        Snapshot large = Snapshot.Take(game), smallAgain = Snapshot.Take(game, 540, 960);

        Assert.Equal([true, false], halved);
        Assert.Equal(1080 * 1920 * 4, stripes.MemorySize);
        Assert.Equal((0.5f, 0, 1), (MathF.Round(small[100, 100].R, 1), large[100, 100].R, large[101, 100].R));
        Assert.Equal(small[100, 100].R, smallAgain[100, 100].R, 0.01f);
    }

    [Fact]
    public void A_balls_skin_rolls_and_its_light_stays()
    {
        using var game = new GameHost();
        SampleRenderer sample = In(game);
        var skin = new Texture(64, 32); // white where z is negative, else black
        for (int i = 0; i < 64 * 32; i++) skin.Pixels.Slice(i * 4, 4).Fill((byte)(i % 64 is >= 16 and < 48 ? 255 : 0));
        DrawCall ball = Quad(new(0, 0, 1, 1), Color.White, Shaders.Ball, skin);

        Snapshot towards = Shown(Quaternion.Identity), away = Shown(Angles.Turn(0, 180, 0)), right = Shown(Angles.Turn(0, -90, 0));

        Assert.True(towards[54, 100].R > 0.8f && away[54, 100].R < 0.4f);
        Assert.True(right[70, 100].R > right[38, 100].R + 0.3f, "a ball that turned to the right shows its bright side there");
        Assert.All([towards, away, right], shot => Assert.True(shot[54, 64].R > 0.9f, "the lamp's mark lies on the upper rim"));

        Snapshot Shown(Quaternion turn)
        {
            ball.World = Matrix4x4.CreateScale(800) * Matrix4x4.CreateFromQuaternion(turn) * Matrix4x4.CreateTranslation(540, 960, 0);
            sample.Calls.Clear();
            sample.Calls.Add(ball);
            return Snapshot.Take(game, 108, 192);
        }
    }

    [Fact]
    public void Like_things_are_drawn_at_once_and_still_cover_each_other_in_their_order()
    {
        using var game = new GameHost();
        SampleRenderer sample = In(game);
        Texture[] textures = [.. Enumerable.Range(0, 4).Select(i => new Texture(1, 1, [(byte)(i * 80), 0, 0, 255]))];
        var random = new Random(5);
        for (int i = 0; i < 60; i++)
            sample.Calls.Add(Quad(new(random.Next(100) * 10, random.Next(180) * 10, 100, 100), new(1, 1, 1), texture: textures[i % 4]));

        Snapshot shot = Snapshot.Take(game, 108, 192);

        Assert.InRange(shot.DrawCount, 5, 30);
        for (int y = 0; y < 192; y++)
            for (int x = 0; x < 108; x++)
            {
                Vector3 place = new(x * 10 + 5, 1915 - y * 10, 0);
                int top = sample.Calls.FindLastIndex(call => place.X > call.Mesh.Vertices[0].Position.X && place.X < call.Mesh.Vertices[1].Position.X
                    && place.Y < call.Mesh.Vertices[0].Position.Y && place.Y > call.Mesh.Vertices[2].Position.Y);
                Assert.Equal(top < 0 ? 0 : top % 4 * 80, shot[x, y].R * 255, 0.5f);
            }
    }

    [Fact]
    public void Pictures_stand_upright()
    {
        using var game = new GameHost();
        SampleRenderer sample = In(game);
        var picture = new Texture(2, 2, [255, 0, 0, 255, 0, 255, 0, 255, 0, 0, 255, 255, 255, 255, 255, 255]) { HasMipmaps = false };
        sample.Calls.Add(Quad(new(0, 0, 1080, 1920), Color.White, texture: picture));

        Snapshot shot = Snapshot.Take(game, 108, 192);

        Assert.Equal(["FF0000FF", "00FF00FF", "0000FFFF", "FFFFFFFF"], new[] { shot[5, 5], shot[100, 5], shot[5, 185], shot[100, 185] }.Select(color => color.ToString()));
    }

    [Fact]
    public void An_unknown_shader_is_told_once_and_looks_plain()
    {
        using var game = new GameHost();
        var log = new List<string>();
        game.Logged += line => log.Add(line.Text);
        SampleRenderer sample = In(game);
        sample.Calls.Add(Quad(new(0, 0, 1080, 1920), new(0, 1, 0), "Nobody/Knows"));

        Assert.Equal(new Color(0, 1, 0), Snapshot.Take(game, 54, 96)[20, 20]);
        Snapshot.Take(game, 54, 96);
        Assert.Contains("Nobody/Knows", Assert.Single(log));
    }
}

using System.Numerics;
using Engine.Rendering;
using Engine.Text;
using Engine.UI;

namespace Engine.Tests.UI;

public sealed class LabelTests : IDisposable
{
    private readonly Typesetter typesetter = new();
    private readonly Stage stage;

    public LabelTests() => stage = new(new() { Typesetter = typesetter });

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_text_takes_the_largest_size_at_which_it_fits()
    {
        Label label = Put("ten letter", 100, 100); // half as wide as high: 5 times the size in one line
        (label.Fits, label.SmallestSize, label.LargestSize, label.Wraps) = (true, 10, 40, false);
        stage.Game.Step();
        Assert.Equal(20, label.Composed.Request!.Value.Size);
        label.Text = "ten letter, and a lot more of them";
        stage.Game.Step();
        Assert.Equal(10, label.Composed.Request!.Value.Size);
        label.Text = "short";
        stage.Game.Step();
        Assert.Equal(40, label.Composed.Request!.Value.Size);
    }

    [Fact]
    public void Another_colour_needs_no_new_setting_and_leaves_marked_words_alone()
    {
        Label label = Put("a<color=#FF0000>b</color>", 200, 100);
        stage.Game.Step();
        int settings = typesetter.Settings;
        label.Color = new(0, 1, 0, 0.5f);
        stage.Game.Step();
        Assert.Equal(settings, typesetter.Settings);
        Assert.Equal([new Color(0, 1, 0, 0.5f).Packed, new Color(1, 0, 0, 0.5f).Packed], [label.Mesh.Vertices[0].Color, label.Mesh.Vertices[4].Color]);
        typesetter.GlyphVersion++;
        stage.Game.Step();
        Assert.True(typesetter.Settings > settings);
    }

    [Fact]
    public void Glyphs_are_made_anew_once_the_text_stands_still_in_another_size()
    {
        Label label = Put("text", 200, 100);
        stage.Game.Screen.PixelsPerUnit = 0.5f;
        label.Transform.LocalScale = new(0.5f);
        stage.Game.Step();
        label.Transform.ScaleTo(2, 0.2f);
        for (int i = 0; i < 10; i++)
        {
            stage.Game.Step();
            Assert.Equal(0.5f, label.Composed.Request!.Value.PixelsPerUnit);
        }
        stage.Hand.Wait(0.2f);
        Assert.Equal(1, label.Composed.Request!.Value.PixelsPerUnit, 0.001f);
    }

    [Fact]
    public void Letters_lie_on_whole_pixels()
    {
        Label label = Put("text", 200, 100);
        label.Layout.AnchoredPosition = new(0.3f, 0.4f);
        stage.Game.Screen.PixelsPerUnit = 0.75f;
        DrawCall call = stage.Draw()[0];
        Vector3 corner = Vector3.Transform(new Vector3(label.Layout.Rect.Min, 0), call.World) * 0.75f;
        Assert.Equal((MathF.Round(corner.X), MathF.Round(corner.Y)), (MathF.Round(corner.X, 3), MathF.Round(corner.Y, 3)));
        Assert.True(Vector3.Distance(call.World.Translation, label.Transform.Position) is > 0 and < 1);
    }

    private Label Put(string text, float width, float height)
    {
        var label = stage.Put("label", 0, 0, width, height).Object.Add<Label>();
        label.Text = text;
        return label;
    }

    private sealed class Typesetter : ITypesetter
    {
        private readonly PlainTypesetter plain = new();

        public int Settings { get; private set; }
        public int GlyphVersion { get; set; }

        public void Set(in TextRequest request, TextLayout layout)
        {
            if (layout.Request != request || layout.Texture == null) Settings++;
            plain.Set(request, layout);
        }

        public void Measure(in TextRequest request, TextLayout layout) => plain.Measure(request, layout);
    }
}

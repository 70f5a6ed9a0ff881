using System.Numerics;
using Engine.Desktop;
using Engine.Rendering;
using Engine.UI;
using GameFramework;
using NewVelk;

namespace Velk.Tests.Game.Table;

/// <summary>What the player sees at a table on which a panel lies: colours at places, so that the look may change.</summary>
public sealed class PictureTests : TableGame
{
    private const int Width = 540, Height = 960;

    private static readonly Color Panel = Color.Hex("12313D"), Inside = Color.Hex("E03030"), Outside = Color.Hex("30C060"), Plate = Color.Hex("F0C040");

    private readonly LayoutRect panel;

    public PictureTests() : base(hasLetters: true)
    {
        panel = Add<Image>(GameFrameEntry.GetModule<UIModule>().UIRoot, new(0, 300, 900, 1100), Panel).Layout;
        Canvas canvas = panel.Object.Add<Canvas>();
        (canvas.OverridesSorting, canvas.SortingLayer, canvas.SortingOrder) = (true, Host.SortingLayers.Count - 1, 100);
    }

    [Fact]
    public void Panels_masks_and_models_lie_over_the_table_in_their_order()
    {
        Image disc = Add<Image>(panel, new(-250, 300, 300, 300));
        disc.Sprite = new(Disc());
        disc.Add<Mask>().ShowsGraphic = false;
        Add<Image>(disc.Layout, new(0, 0, 400, 400), Inside);
        Add<Image>(disc.Layout, new(0, 0, 300, 300), Outside).MaskUse = MaskUse.Outside;

        var ball = new SceneObject("Ball", panel) { Layer = panel.Object.Layer };
        (ball.Transform.LocalPosition, ball.Transform.LocalScale) = (new(250, 300, 0), new(300));
        MeshRenderer model = ball.Add<MeshRenderer>();
        (model.Mesh, model.Material, model.Texture) = (Shapes.Ball, new(Shaders.Ball), new(1, 1, [255, 255, 255, 255]));
        (model.SortingLayer, model.SortingOrder) = (Host.SortingLayers.Count - 1, 101);
        Image plate = Add<Image>(panel, new(330, 300, 160, 300), Plate);
        Canvas above = plate.Object.Add<Canvas>();
        (above.OverridesSorting, above.SortingLayer, above.SortingOrder) = (true, Host.SortingLayers.Count - 1, 102);

        Snapshot shot = Snapshot.Take(Host, Width, Height);

        Assert.Equal(Inside, At(shot, panel, -250, 300), Near);
        Assert.Equal(Outside, At(shot, panel, -250 + 140, 300 + 140), Near);
        Assert.Equal(Panel, At(shot, panel, -250 + 170, 300), Near);
        Assert.True(At(shot, panel, 200, 300) is { R: > 0.6f, B: > 0.6f }, "the ball lies on the panel");
        Assert.Equal(Plate, At(shot, panel, 300, 300), Near);
        Assert.Equal(Panel, At(shot, panel, 250 - 145, 300 + 145), Near);
        Assert.True(At(shot, panel, 0, -700) is { G: > 0.3f } cloth && cloth.G > 2 * cloth.R, "the cloth shows below the panel");
        Assert.True(At(shot, panel, -370, -1030) is { R: < 0.1f, G: < 0.1f, B: < 0.1f }, "a pocket is dark");
        Assert.Empty(Complaints);
    }

    [Fact]
    public void Every_language_is_written_in_its_letters()
    {
        LanguageConfig start = ConfigRead.readConfigByEngineJson<LanguageConfig>()["LoadingUI.Start"];
        (string Language, string Text)[] all =
        [
            ("zh-CN", start.zh_cn), ("zh-TW", start.zh_tw), ("en", start.en), ("ja", start.ja), ("ko", start.ko), ("fr", start.fr), ("de", start.ge),
            ("pt", start.po), ("ru", start.ru), ("es", start.sp), ("it", start.It), ("ms", start.Ma), ("vi", start.Vi),
        ];
        Label[] labels = [.. all.Select((one, i) => Add<Label>(panel, new(0, 480 - 80 * i, 800, 76)))];
        for (int i = 0; i < all.Length; i++) (labels[i].Text, labels[i].Font, labels[i].Size) = (all[i].Text, new() { Language = all[i].Language }, 56);

        Snapshot shot = Snapshot.Take(Host, Width, Height);

        var seen = new HashSet<string>();
        foreach (Label label in labels)
        {
            Vector2 size = label.PreferredSize();
            float ink = 0;
            string letters = "";
            for (int y = -36; y <= 36; y += 2)
                for (int x = -398; x <= 398; x += 2)
                {
                    float light = At(shot, label.Layout, x, y).R;
                    letters += light > 0.5f ? '#' : ' ';
                    if (Math.Abs(x) > size.X / 2 + 2) Assert.Equal(Panel.R, light, 0.03f);
                    else ink += light > 0.5f ? 4 : 0;
                }
            Assert.InRange(ink / (size.X * label.Size), 0.1f, 0.5f);
            Assert.True(seen.Add(letters), $"{label.Text} looks like another text");
        }
    }

    private static T Add<T>(Transform parent, Rect place, Color? color = null) where T : Graphic, new()
    {
        var widget = new SceneObject(typeof(T).Name, parent, layout: true) { Layer = parent.Object.Layer };
        (widget.Layout.AnchoredPosition, widget.Layout.SizeDelta) = (place.Min, place.Size);
        T graphic = widget.Add<T>();
        graphic.Color = color ?? Color.White;
        return graphic;
    }

    private static Texture Disc()
    {
        var disc = new Texture(100, 100);
        for (int i = 0; i < 100 * 100; i++)
            if (Vector2.Distance(new(i % 100, i / 100), new(49.5f)) < 50) disc.Pixels.Slice(i * 4, 4).Fill(255);
        return disc;
    }

    /// <summary>The colour that a place of a widget has on the screen.</summary>
    private Color At(Snapshot shot, LayoutRect widget, float x, float y)
    {
        Vector3 place = widget.Object.GetAbove<Canvas>()!.EventCamera!.ToScreen(widget.ToWorld(new(x, y, 0))) * Width / Host.Screen.Width;
        return shot[(int)place.X, Height - 1 - (int)place.Y];
    }

    private static bool Near(Color a, Color b) => Math.Abs(a.R - b.R) < 0.03f && Math.Abs(a.G - b.G) < 0.03f && Math.Abs(a.B - b.B) < 0.03f;
}

using Engine.Desktop.Text;
using Engine.Text;
using SkiaSharp;

namespace Engine.Desktop.Tests.Text;

public sealed class TypesetterTests : IDisposable
{
    private static readonly (string Language, string Button, string Tip)[] Languages =
    [
        ("zh-CN", "开始", "滑动标尺，让瞄准线对准球。"),
        ("zh-TW", "開始", "滑動標尺，讓瞄準線對準球。"),
        ("en", "Start", "Slide the ruler until the line meets the ball."),
        ("ja", "スタート", "目盛りをスライドして、ラインを球に合わせましょう。"),
        ("ko", "시작하기", "눈금자를 밀어 조준선을 공에 맞추세요."),
        ("fr", "Commencer", "Fais glisser la règle jusqu’à ce que la ligne touche la bille\u202F!"),
        ("de", "Los geht’s", "Schieb das Lineal, bis die Linie die Kugel trifft."),
        ("pt", "Começar", "Deslize a régua até a linha encostar na bola."),
        ("ru", "Начать", "Двигай линейку, пока линия не коснётся шара."),
        ("es", "Empezar", "¿Listo? Desliza la regla hasta que la línea toque la bola."),
        ("it", "Inizia", "Fai scorrere il righello finché la linea tocca la bilia."),
        ("ms", "Mula", "Leret pembaris sehingga garisan terkena bola."),
        ("vi", "Bắt đầu", "Kéo thước sang ngang cho đến khi đường ngắm chạm bi."),
    ];

    private readonly Typesetter typesetter = new(knowsMachine: false);

    public void Dispose() => typesetter.Dispose();

    private TextLayout Set(TextRequest request)
    {
        TextLayout layout = new();
        typesetter.Set(request, layout);
        return layout;
    }

    /// <summary>Saves what it draws in the folder "pictures" beside the tests: look at it after a change.</summary>
    [Theory]
    [InlineData(540)]
    [InlineData(1080)]
    public void EveryLanguageIsSharpAndWhole(int width)
    {
        float scale = width / 1080f;
        using TextPicture picture = new(width, (int)(Languages.Length * 140 * scale), new(0xFF12313D));
        for (int i = 0; i < Languages.Length; i++)
        {
            (string language, string button, string tip) = Languages[i];
            TextRequest request = new() { Font = new() { Language = language }, IsBold = true, Vertical = VerticalAlign.Middle, PixelsPerUnit = scale };
            TextRequest[] both =
            [
                request with { Text = button, Size = 56, Room = new(360, 140), Horizontal = HorizontalAlign.Center, Color = Color.Hex("FFCF4D").Packed },
                request with { Text = tip, Size = 44, Room = new(692, 140), Wraps = true, LineSpacing = 0.85f },
            ];
            foreach (TextRequest each in both)
            {
                TextLayout layout = Set(each);
                picture.Add(layout, each.Text == tip ? (int)(370 * scale) : 0, (int)((Languages.Length - 1 - i) * 140 * scale), scale);
                Assert.InRange(layout.Glyphs.Count, each.Text.Count(char.IsLetter) * 0.9, each.Text.Length); // some letters join
            }
        }
        picture.Save($"languages-{width}.png");
    }

    [Fact]
    public void SharedLettersTakeTheFormOfTheirLanguage()
    {
        Font chinese = new() { Language = "zh-CN" }, japanese = new() { Language = "ja" };
        TextRequest request = new() { Text = "直", Size = 40, Room = new(150, 50) };
        Assert.NotEqual(Pixels(Set(request with { Font = chinese })), Pixels(Set(request with { Font = japanese })));
        request.Text = "直す"; // the second letter is Japanese only
        Assert.Equal(Pixels(Set(request with { Font = chinese })), Pixels(Set(request with { Font = japanese })));

        Assert.Equal(120, Set(request with { Text = "“球”", Font = chinese }).Size.X, 0.1f);
        Assert.InRange(Set(request with { Text = "“o”", Font = chinese }).Size.X, 40, 80);
    }

    [Fact]
    public void ALetterThatNoFontHasLeavesAGapAndOneLineInTheLog()
    {
        using GameHost game = new();
        List<string> log = [];
        game.Logged += line => log.Add(line.Text);
        const string unassigned = "\u0378\u0379 \u0378";
        Assert.False(typesetter.CanShow(unassigned));
        TextLayout layout = Set(new() { Text = unassigned, Size = 10, Room = new(100, 100) });
        Assert.Empty(layout.Glyphs);
        Assert.True(layout.Size.X > 10);
        Assert.Contains("U+0378", Assert.Single(log));
    }

    [Fact]
    public void AWarmTextCostsNoMemory()
    {
        TextLayout layout = new();
        TextRequest request = new() { Text = "Score <b>120</b>", IsRich = true, Room = new(500, 100), Wraps = true };
        Play();
        long before = GC.GetAllocatedBytesForCurrentThread();
        Play();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        void Play()
        {
            for (uint alpha = 0; alpha < 100; alpha++) typesetter.Set(request with { Color = alpha << 24 }, layout);
            for (int size = 60; size > 20; size--) typesetter.Measure(request with { Size = size }, layout);
        }
    }

    [Fact]
    public void ATextLooksTheSameAfterTheGlyphsMoved()
    {
        TextRequest request = new() { Text = "Start", Size = 40, Room = new(150, 50) };
        TextLayout layout = Set(request);
        byte[] expected = Pixels(layout);
        for (int size = 100; typesetter.GlyphVersion < 4; size++)
        {
            int version = typesetter.GlyphVersion;
            Set(new() { Text = "abcdefghijklmnopqrstuvwxyz", Size = size });
            if (typesetter.GlyphVersion == version) continue;
            Assert.Equal(expected, Pixels(layout)); // from the old texture, until it is set anew
            typesetter.Set(request, layout);
            Assert.Equal(expected, Pixels(layout));
        }
    }

    private static byte[] Pixels(TextLayout layout)
    {
        using TextPicture picture = new(150, 50, SKColors.Black);
        picture.Add(layout, 0, 0);
        return picture.Pixels;
    }
}

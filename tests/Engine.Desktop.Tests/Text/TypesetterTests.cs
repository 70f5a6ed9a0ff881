using System.Numerics;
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

    private readonly Typesetter typesetter = new();

    public void Dispose() => typesetter.Dispose();

    [Theory]
    [InlineData(540)]
    [InlineData(1080)]
    public void EveryLanguageIsSetSharplyAtBothSizes(int width)
    {
        SKColor petrol = new(0xFF12313D);
        float scale = width / 1080f;
        using TextPicture picture = new(width, (int)(Languages.Length * 140 * scale), petrol);
        for (int i = 0; i < Languages.Length; i++)
        {
            (string language, string button, string tip) = Languages[i];
            TextRequest request = new()
            {
                Text = button,
                Font = new() { Language = language },
                Size = 56,
                IsBold = true,
                Room = new(320, 140),
                Horizontal = HorizontalAlign.Center,
                Vertical = VerticalAlign.Middle,
                PixelsPerUnit = scale,
                Color = Color.Hex("FFCF4D").Packed,
            };
            TextLayout layout = new();
            int bottom = (int)((Languages.Length - 1 - i) * 140 * scale);
            typesetter.Set(request, layout);
            picture.Add(layout, 0, bottom, scale);
            typesetter.Set(request with { Text = tip, Size = 44, Room = new(692, 140), Wraps = true, LineSpacing = 0.85f, Color = uint.MaxValue, Horizontal = HorizontalAlign.Left }, layout);
            picture.Add(layout, (int)(340 * scale), bottom, scale);
        }
        picture.Save($"languages-{width}.png");
    }
}

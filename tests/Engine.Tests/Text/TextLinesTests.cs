using System.Numerics;
using Engine.Text;

namespace Engine.Tests.Text;

/// <summary>With the plain typesetter: a Chinese or Japanese letter is one size wide, any other half of that.</summary>
public sealed class TextLinesTests
{
    private static readonly PlainTypesetter Typesetter = new();

    private static TextRequest Request(string text) => new() { Text = text, Size = 10, Room = new(1000, 1000), Wraps = true };

    private static TextLayout Set(TextRequest request)
    {
        TextLayout layout = new();
        Typesetter.Set(request, layout);
        return layout;
    }

    private static string Broken(string text, float width) =>
        string.Join("|", Set(Request(text) with { Room = new(width, 1000) }).Lines.Select(line => text[line.Start..line.End].TrimEnd(' ', '\n')));

    [Theory]
    [InlineData("to be or not", 30, "to be|or not")]
    [InlineData("to be  or", 25, "to be|or")]
    [InlineData("one\ntwo\n", 100, "one|two|")]
    [InlineData("a billiards", 30, "a|billia|rds")]
    [InlineData("10\u00A0000 balls", 30, "10\u00A0000|balls")]
    [InlineData("Prêt\u202F!", 25, "Prêt\u202F|!")] // torn only because nothing else helps
    [InlineData("well-known", 60, "well-known")]
    [InlineData("球杆就会瞄准", 30, "球杆就|会瞄准")]
    [InlineData("点一颗球，球杆", 40, "点一颗|球，球杆")]
    [InlineData("ボールがきっと", 50, "ボールが|きっと")]
    [InlineData("「はい」です", 40, "「はい」|です")]
    [InlineData("球は「はい」", 30, "球は|「は|い」")]
    [InlineData("LV.24球", 30, "LV.24|球")]
    [InlineData("공을 고르면", 25, "공을|고르면")]
    [InlineData("球を選ぶと、キューがそちらを狙います。", 180, "球を選ぶと、|キューがそちらを狙います。")]
    [InlineData("我都吃得下，你呢？", 80, "我都吃得下，|你呢？")]
    [InlineData("我们去吃掉它们吧", 70, "我们去吃|掉它们吧")]
    public void LinesBreakWhereTheirLanguageAllows(string text, float width, string lines) => Assert.Equal(lines, Broken(text, width));

    [Theory]
    [InlineData("a long line leaves a word", 115, "a long line|leaves a word")]
    [InlineData("pull it down, then let go", 115, "pull it down,|then let go")]
    [InlineData("no, these are far too many", 115, "no, these are|far too many")]
    public void FewLinesAreAboutAsLongAsEachOther(string text, float width, string lines) => Assert.Equal(lines, Broken(text, width));

    [Theory]
    [InlineData("four", 20, 10, true, 4)]
    [InlineData("four", 15, 10, true, 3)] // a torn word wants a smaller size
    [InlineData("four", 15, 10, false, 3)]
    [InlineData("to be or", 25, 23.4f, true, 8)]
    [InlineData("to be or", 25, 23.3f, true, 6)]
    [InlineData("to be or", 25, 9, true, 0)]
    public void CountsTheCharactersThatFindRoom(string text, float width, float height, bool wraps, int visible) =>
        Assert.Equal(visible, Set(Request(text) with { Room = new(width, height), Wraps = wraps }).VisibleCharacters);

    [Fact]
    public void ACutTextKeepsTheLinesThatFitAndAlwaysItsFirst()
    {
        TextRequest three = Request("a b c") with { Room = new(5, 24), IsCut = true };
        Assert.Equal((2, 2), (Set(three).Lines.Count, Set(three).Glyphs.Count));
        Assert.Single(Set(three with { Room = new(5, 1) }).Glyphs);
        Assert.Equal(3, Set(three with { IsCut = false }).Glyphs.Count);
    }

    [Theory]
    [InlineData(HorizontalAlign.Left, VerticalAlign.Top, 0, 89.7f)]
    [InlineData(HorizontalAlign.Center, VerticalAlign.Middle, 40, 46.4f)]
    [InlineData(HorizontalAlign.Right, VerticalAlign.Bottom, 80, 3.1f)]
    public void ALineStandsWhereItIsAligned(HorizontalAlign horizontal, VerticalAlign vertical, float left, float baseline)
    {
        TextRequest request = Request("four") with { Room = new(100, 100), Horizontal = horizontal, Vertical = vertical, PixelsPerUnit = 10 };
        TextLine line = Assert.Single(Set(request).Lines);
        Assert.Equal(left, line.Left, 0.001f);
        Assert.Equal(baseline, line.Baseline, 0.001f);
        Assert.Equal(MathF.Round(baseline), Set(request with { PixelsPerUnit = 1 }).Lines[0].Baseline);
    }

    [Theory]
    [InlineData("a<b>b</b>c", "a b* c")]
    [InlineData("<b>a<i>b</b>c</i>d", "a* b*/ c/ d")]
    [InlineData("<color=#FF0000>a<size=30>b</size></color>", "a#FF0000 b30#FF0000")]
    [InlineData("<size=30>a<size=20>b</size>c", "a30 b20 c30")]
    [InlineData("1 < 2 <u>a</u> <b", "1 < 2 <u>a</u> <b")]
    [InlineData("a</b><size=x>b<color=red>", "a</b><size=x>b<color=red>")]
    public void MarksStyleWhatTheyEncloseAndUnknownOnesAreText(string text, string expected)
    {
        List<TextPart> parts = [];
        TextMarks.Read(Request(text) with { IsRich = true }, parts);
        Assert.Equal(expected, string.Join(" ", parts.Select(part =>
        {
            TextStyle style = part.Style;
            string color = style.Color is { } packed ? $"#{Color.Unpack(packed).ToString()[..6]}" : "";
            return $"{text[part.Start..part.End]}{(style.IsBold ? "*" : "")}{(style.IsItalic ? "/" : "")}{style.Size}{color}";
        })));
    }

    [Fact]
    public void ALargerPartMakesItsLineHigherAndFadesWithTheText()
    {
        TextLayout layout = Set(Request("a<size=20><color=#102030>b</color></size>\nc") with { IsRich = true, Color = 0x80FFFFFF });
        Assert.Equal([27, 13], layout.Lines.Select(line => MathF.Round(line.Height)));
        Assert.Equal([0x80FFFFFF, 0x80302010, 0x80FFFFFF], layout.Glyphs.Select(glyph => glyph.Color));
    }
}

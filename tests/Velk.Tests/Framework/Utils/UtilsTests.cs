using GameFramework;

namespace Velk.Tests.Framework;

public sealed class UtilsTests : GameTest
{
    [Fact]
    public void Texts_are_matched_cut_and_filled()
    {
        Assert.Equal((null, "gz", null), (StringTools.GetExName("a"), StringTools.GetExName("ab.tar.gz"), StringTools.GetExName("a.")));
        Assert.Equal(("ab.tar", ".ab"), (StringTools.RemoveExName("ab.tar.gz"), StringTools.RemoveExName(".ab")));
        Assert.Equal("abc", StringTools.RemoveReturn("a\r\nb\rc\n"));
        Assert.Equal(["1", "22"], StringTools.GetAllMatchs("a1b22", "[0-9]+")!);
        Assert.Equal((null, null), (StringTools.GetFirstMatch("a", "b"), StringTools.Split("", "b")));
        Assert.Equal(("7-8", "{1}", "{1} 2 {x}"), (StringTools.Format("{0}-{1}", 7, 8), StringTools.Format("{1}", 7), StringTools.Format("{0} {1} {x}", "{1}", 2)));
        Assert.Equal([97, 0x5B57], StringTools.String2Unicodes("a字"));
        Assert.Equal(97 + 256 * 256 * 98, StringTools.String2Unicode("ab"));
    }

    [Theory]
    [InlineData(0, "a")]
    [InlineData(1, "a_b")]
    [InlineData(5, "a_b")]
    [InlineData(-1, "a_b_c")]
    public void A_text_is_cut_at_an_occurrence(int n, string expected) => Assert.Equal(expected, StringTools.SubstringIndexOf("a_b_c", '_', n));

    [Theory]
    [InlineData("1.2.10", "1.2.9", true)]
    [InlineData("1.2", "1.2.0", false)]
    [InlineData("1.2", "1.2.1", false)]
    [InlineData("2", "1.9", true)]
    [InlineData("1.3", "", true)]
    public void Versions_are_compared_by_their_parts(string a, string b, bool isNewer) => Assert.Equal(isNewer, StringTools.isNeedUpdata(a, b));

    [Theory]
    [InlineData("-3.", true)]
    [InlineData("12.5", true)]
    [InlineData(".5", false)]
    [InlineData("1e5", false)]
    [InlineData("1\n", false)]
    public void Numbers_are_told_from_other_texts(string text, bool isNumber) => Assert.Equal(isNumber, StringTools.IsNumber(text));

    [Fact]
    public void Misuse_of_the_utilities_has_a_message()
    {
        Assert.Equal("Format is invalid.", Assert.Throws<GameFrameworkException>(() => Utility.Text.Format(null!, 1)).Message);
        Assert.Equal("You must set screen DPI first.", Assert.Throws<GameFrameworkException>(() => Utility.Converter.GetCentimetersFromPixels(1)).Message);
        Utility.Converter.ScreenDpi = 96;
        Assert.Equal(2.54f, Utility.Converter.GetCentimetersFromPixels(96));
        Assert.Equal((1f, 2.12f, "c"), (Utils.Float(1.005), Utils.Float("2.125"), Utils.Uid("a_b_c")));
    }

    [Fact]
    public void Objects_are_hung_shown_and_cleared()
    {
        var parent = new SceneObject("parent") { Layer = 0 };
        parent.Transform.Position = new(5, 0, 0);
        SceneObject child = Utils.NewSceneObject(parent, "child"), other = Utils.NewSceneObject(parent, "other");
        Assert.Equal((parent.Transform.Position, other), (child.Transform.Position, Utils.Peer(child, "other")));
        Assert.Equal("Loner", Utils.NewSceneObject(null, "Loner").Name);

        child.Active = false;
        child.SetVisible(false);
        Assert.Equal((true, false), (child.Active, child.IsVisible()));
        child.SetVisible(true);
        Assert.True(child.IsVisible());

        Assert.Equal("other(Clone)", Utils.AddChildByGUI(parent, other).Name);
        Utils.ClearChild(parent.Transform);
        Assert.Empty(parent.Transform.Children);
        Utils.ClearChild(null);
    }
}

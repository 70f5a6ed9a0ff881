using Engine.Text;
using Engine.UI;
using GameFramework;
using Velk.Tests.Framework.UI;

namespace Velk.Tests.Framework.Media;

/// <summary>Texts and the widgets that show them, before and after the language changes.</summary>
public sealed class TextTests : ScreenTest
{
    public TextTests()
    {
        Begin();
        GameFrameEntry.Initialize(Language, null);
        Language.SetLocalLangLibrary(LocalELangLibrary.EN | LocalELangLibrary.ZH_CN | LocalELangLibrary.JA, ELangType.EN);
        Log.Clear();
    }

    private static LangModule Language => GameFrameEntry.GetModule<LangModule>();

    private static void Teach(params (string Key, string English, string Chinese)[] texts) =>
        Language.SetLangData(texts.ToDictionary(static one => one.Key, static one => new LangData { id = one.Key, en = one.English, zh_cn = one.Chinese }));

    private static T Widget<T>(bool active = true) where T : Component, new()
    {
        var thing = new SceneObject("Text", UI.UIRoot, layout: true, active: false);
        thing.Add<Label>();
        var widget = thing.Add<T>();
        thing.Active = active;
        return widget;
    }

    [Fact]
    public void A_key_without_a_text_is_its_own_text()
    {
        Teach(("lines", @"one\ntwo {0}", ""), ("broken", "", "字"));
        Assert.Equal("one\ntwo {0}", Language.Get("lines"));
        Assert.Equal(@"one\ntwo {0}", Language.Get("lines", ELangType.EN));
        Assert.Equal("one\ntwo 3", Language.GetFormat("lines", 3));
        Assert.Equal("字", Language.GetFormat("broken", ELangType.ZH_CN, 3));
        Assert.Equal(("", "", "none", "none"), (Language.GetFormat("broken", 3), Language.Get(null), Language.Get("none"), Language.GetFormat("none", 3)));
        Assert.Equal("lines", Language.Get("lines", (ELangType)25));
        Assert.Equal("字", new Lang("broken").GetValue(ELangType.ZH_CN));
    }

    [Fact]
    public void The_tables_are_read_when_they_come_and_open_screens_take_their_texts()
    {
        UILangText title = Widget<UILangText>();
        title.Key = "SettingUI.Title";
        Assert.Equal("SettingUI.Title", title.Value);
        Assert.EndsWith("Lang:配置文件AB资源为null", Assert.Single(Log));
        Assert.Equal(["", ""], Language.GetImageData("Win"));

        Resources.LoadAsset("data/config", static info => ConfigRead.configRes = info);
        ConfigRead.IsUserJsonUtility = true;
        Play(5);
        Assert.Equal("Settings", title.Value);
        Assert.Equal(["Language", "Win_JA"], Language.GetImageData("Win", ELangType.JA));
    }

    [Fact]
    public void A_new_language_reaches_every_widget_and_the_next_start()
    {
        Teach(("a", "ant", "蚁"), ("b", "bee", "蜂"));
        UILangText seen = Widget<UILangText>(), own = Widget<UILangText>(), hidden = Widget<UILangText>(active: false);
        RichLangText rich = Widget<RichLangText>();
        GFUILangText framework = Widget<GFUILangText>();
        (seen.Key, own.Key, hidden.Key, rich.Key, framework.Key) = ("a", "a", "b", "b", "none");
        own.Enabled = false;
        own.Get<Label>()!.Text = "score 5";
        string[] Shown() => [.. ((Component[])[seen, own, hidden, rich, framework]).Select(static one => one.Get<Label>()!.Text)];
        Assert.Equal(["ant", "score 5", "", "bee", "none"], Shown());

        Language.LangType = ELangType.ZH_CN;
        Assert.Equal(["蚁", "score 5", "蜂", "蜂", "none"], Shown());
        Assert.Equal((int)ELangType.ZH_CN, Game.Preferences.GetInt("ELangType", -1));

        seen.Value = "typed";
        seen.Key = "a";
        Assert.Equal("typed", seen.Value);
        Language.LangType = ELangType.Fr; // which this build does not have
        Assert.Equal((ELangType.EN, ELangType.ZH_CN), (Language.LangType, LangModule.LangTypeStatic));
        Assert.Equal(("typed", (int)ELangType.ZH_CN), (seen.Value, Game.Preferences.GetInt("ELangType", -1)));
    }

    [Fact]
    public void A_text_with_a_font_and_values_of_its_own_follows_the_language()
    {
        Teach(("shots", "{0} shots", "{0} 杆"), ("plain", "plain {0}", "平 {0}"));
        Game.Assets.AddResource("Font/UiHans", new Font("Hans"));
        LangText text = Widget<LangTextInfo>().Add<LangText>();
        text.SetFormatText("shots", 3);
        Assert.Equal("3 shots", text.Text);
        text.SetText("plain");
        Assert.Equal("plain {0}", text.Text);
        Language.LangType = ELangType.ZH_CN;
        Assert.Equal(("平 3", "Hans"), (text.Text, text.Font?.Families[0]));

        text.langTextInfo.isLockText = text.langTextInfo.isLockFont = true;
        (text.Value, text.Font) = ("locked", null);
        Language.LangType = ELangType.EN;
        Assert.Equal(("locked", null), (text.Text, text.Font));
    }

    [Fact]
    public void Letters_have_the_form_that_the_language_gives_them()
    {
        UILangText text = Widget<UILangText>();
        text.Value = "直";
        foreach ((ELangType language, string form) in ((ELangType, string)[])[(ELangType.JA, "ja"), (ELangType.ZH_CN, "zh-CN")])
        {
            Language.LangType = language;
            text.Value = "直";
            Play(1);
            Assert.Equal(form, text.Get<Label>()!.Composed.Request?.Font?.Language);
        }
    }

    [Theory]
    [InlineData(40, 185, 60, 36)] // by twos over a range of twenty
    [InlineData(39, 185, 60, 37)]
    [InlineData(40, 500, 30.5f, 30)] // no higher than its rectangle
    [InlineData(40, 50, 60, 20)] // nothing fits
    [InlineData(40, 500, 15, 0)] // not even one line of the smallest size
    public void A_text_takes_the_first_size_that_has_room(float largest, float width, float height, float expected)
    {
        LangText text = Widget<LangTextInfo>().Add<LangText>();
        (text.Text, text.Fits, text.SmallestSize, text.LargestSize, text.Layout.SizeDelta) = ("abcdefghij", true, 20, largest, new(width, height));
        Play(1);
        Assert.Equal(expected, text.Composed.Lines.FirstOrDefault().Size);
    }
}

using System.Numerics;
using Engine.Text;
using Engine.UI;
using GameFramework;
using NewVelk;
using static GameFramework.ELangType;

namespace Velk.Tests.Framework.UI.Widgets;

public sealed class PartTests : ScreenTest
{
    private const float Frame = 0.01f;

    public PartTests() : base(hasLetters: true) { }

    /// <summary>All that the game is translated into.</summary>
    public static TheoryData<ELangType> Languages =>
        [ZH_CN, ZH_TW, EN, JA, KO, RU, SP, Fr, Po, Ge, It, Ma, Vi];

    /// <summary>Brings the game's texts, in a language that the player has chosen.</summary>
    private void Speak(ELangType language)
    {
        ConfigMgr.Instance.SetConfigABRes(new("data/config", Game.Assets.Open(Content.BundleFolder + "game/data/config.bundle")));
        ConfigMgr.Instance.Initialize();
        Game.Preferences.Set("ELangType", (int)language);
        LangModule texts = GameFrameEntry.GetModule<LangModule>();
        GameFrameEntry.Initialize(texts, null);
        texts.SetLocalLangLibrary((LocalELangLibrary)int.MaxValue);
    }

    private Transform Show(string part)
    {
        SceneObject shown = Await(() => GameFrameEntry.GetModule<AssetbundleModule>().LoadPrefab("UI/Parts/" + part))!;
        shown.Transform.SetParent(UI._GetUINode("UIMain"), keepWorldPose: false);
        if (part == "Sheet") shown.Layout.Fill();
        Play(2, Frame);
        return shown.Transform;
    }

    [Theory, MemberData(nameof(Languages))]
    public void Every_text_finds_room_in_every_language(ELangType language)
    {
        Begin();
        Speak(language);
        Transform sheet = Show("Sheet");
        TakePicture($"sheet-{language}");
        Label[] texts = [.. sheet.Object.GetAllBelow<Label>().Where(static text => text.Text != "")];
        Assert.True(texts.Length > 10);
        foreach (Label text in texts)
        {
            TextLayout set = text.Composed;
            Vector2 room = text.Layout.Size + new Vector2(0.5f, 0.34f * set.Lines[0].Size); // lines may stick out where they are blank
            Assert.True(set.VisibleCharacters == text.Text.Length && set.Size.X <= room.X && set.Size.Y <= room.Y && set.Lines[0].Size >= 34,
                $"{text.Object.Path}: '{text.Text}' takes {set.Size} at {set.Lines[0].Size}, and has {text.Layout.Size}");
        }
    }

    [Fact]
    public void The_shortest_tap_goes_all_the_way_down_also_while_the_game_stands_still()
    {
        Begin();
        Transform button = Show("MainButton"), face = button.Find("Face")!;
        Game.Clock.Scale = 0;
        Hand.Click(button.Object);
        var faces = new List<(float Size, float Y)>();
        for (int i = 0; i < 25; i++)
        {
            Play(1, Frame);
            faces.Add((face.LocalScale.X, face.LocalPosition.Y));
        }
        Assert.Equal((0.95f, -5), faces.Min());
        Assert.Equal((1, 0), faces[^1]);
    }

    [Fact]
    public void A_button_that_is_off_fades_and_does_not_breathe()
    {
        Begin();
        Transform button = Show("MainButton"), face = button.Find("Face")!;
        Play(381, Frame); // three seconds, and half a breath
        Assert.Equal(1.03f, face.LocalScale.X, 0.001f);
        button.Object.Need<Button>().Interactable = false;
        Play(1, Frame);
        Assert.Equal((1, 0.45f, false), (face.LocalScale.X, face.Object.Need<CanvasGroup>().Alpha, button.Find("Shadow")!.Object.Need<Image>().Enabled));
        button.Object.Need<Button>().Interactable = true;
        Play(1, Frame);
        Assert.Equal((1, true), (face.Object.Need<CanvasGroup>().Alpha, button.Find("Shadow")!.Object.Need<Image>().Enabled));
    }

    [Fact]
    public void A_locked_button_shakes_its_lock()
    {
        Begin();
        Transform sheet = Show("Sheet"), locked = sheet.Children[^1].Find("Face/Lock")!;
        Hand.Click(sheet.Children[^1].Object);
        Play(3, Frame);
        Assert.NotEqual(0, locked.LocalAngles.Z);
        Play(50, Frame);
        Assert.Equal(0, locked.LocalAngles.Z, 0.01f);
    }

    [Theory]
    [InlineData("Go", 44, 44, 1)]
    [InlineData("A line that has to shrink a bit", 35, 43, 1)]
    [InlineData("A line that would have to shrink so much that nobody reads it", 34, 34, 2)]
    public void Words_shrink_before_they_wrap_and_keep_their_sign_beside_them(string words, float smallest, float largest, int lines)
    {
        Begin();
        Caption caption = Show("Sheet").Object.GetAllBelow<Caption>().First(static one => one is { Sign.IsActive: true, IsSignBehind: false, Text: not "" });
        caption.Text = words;
        Play(2, Frame);
        Assert.InRange(caption.Composed.Lines[0].Size, smallest, largest);
        Assert.Equal(lines, caption.Composed.Lines.Count);
        float[] places = [.. caption.Mesh.Vertices.ToArray().Select(static corner => corner.Position.X)];
        LayoutRect sign = caption.Sign!.Layout;
        float signLeft = sign.LocalPosition.X - sign.Size.X * sign.LocalScale.X * sign.Pivot.X;
        Assert.Equal(places.Min() - caption.Gap, signLeft + sign.Size.X * sign.LocalScale.X, 4f);
        Assert.Equal(caption.Layout.Rect.Center.X, (signLeft + places.Max()) / 2, 4f); // together they stand in the middle
    }

    [Fact]
    public void A_counter_swells_when_it_changes()
    {
        Begin();
        Transform counter = Show("Sheet").Object.GetAllBelow<Swell>().Single(static one => one.From == 1.3f).Transform;
        Play(30, Frame);
        Assert.Equal(1, counter.LocalScale.X);
        counter.Object.Need<Label>().Text = "10";
        Play(1, Frame);
        Assert.Equal(1.3f, counter.LocalScale.X);
        Play(10, Frame);
        counter.Object.Need<Label>().Text = "11";
        Play(25, Frame);
        Assert.Equal(1, counter.LocalScale.X);
    }
}

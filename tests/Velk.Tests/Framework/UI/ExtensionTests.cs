using System.Numerics;
using Engine.Rendering;
using Engine.Text;
using Engine.UI;
using GameFramework;

namespace Velk.Tests.Framework.UI;

public sealed class ExtensionTests : ContentTest
{
    private readonly Image image;

    public ExtensionTests()
    {
        Content.AddAtlas("PublickIcon", 16, "star", "heart");
        Content.Add("Textures/Cloth.png", bundle => bundle.AddPicture("Textures/Cloth", new Texture(8, 4)));
        Begin();
        image = NewImage("image");
    }

    [Fact]
    public void An_image_shows_a_sprite_of_an_atlas()
    {
        image.SetSprite("star", autoSetSize: true);
        Assert.Null(image.Sprite);
        Play(3);
        Assert.Equal(("star", new Vector2(4)), (image.Sprite!.Name, image.Layout.SizeDelta));
        image.SetSpriteNow("heart");
        Assert.Equal("heart", image.Sprite.Name);
        var world = new SceneObject("ball").Add<SpriteRenderer>();
        world.SetSpriteImage("heart", UIAtlas.PublickIcon);
        Play(1);
        Assert.Same(image.Sprite, world.Sprite);
    }

    [Fact]
    public void A_missing_sprite_is_one_line_in_the_log()
    {
        CLog.ActiveLogTag(0);
        image.SetSprite("star");
        Play(3);
        image.SetSprite("planet");
        Play(3);
        Assert.Null(image.Sprite);
        Assert.EndsWith("The atlas PublickIcon has no sprite planet.", Assert.Single(Log));
    }

    [Fact]
    public void An_atlas_that_does_not_come_and_an_image_that_has_gone_change_nothing()
    {
        Image gone = NewImage("gone");
        gone.SetSprite("star");
        gone.Object.Destroy();
        image.SetSpriteNow("star");
        Play(3);
        image.SetSprite("star", "Nowhere");
        ((Image?)null).SetSprite("star", "Nothing");
        Play(3);
        Assert.NotNull(image.Sprite);
        Assert.Null(gone.Sprite);
        Assert.Single(Log, line => line.EndsWith("图集[Nowhere]加载失败"));
        Assert.DoesNotContain(Log, line => line.Contains("Nothing"));
    }

    [Fact]
    public void Single_pictures_are_shown_by_their_names()
    {
        var raw = new SceneObject("raw", layout: true).Add<RawImage>();
        Await(async () =>
        {
            image.SetTexturesSprite("Cloth", autoSetSize: true);
            await raw.SetTexturesAwait("Cloth");
            return true;
        });
        Play(3);
        Assert.Equal(("Cloth", new Vector2(8, 4), "Cloth"), (image.Sprite!.Name, image.Layout.SizeDelta, raw.Picture!.Name));

        Await(async () =>
        {
            image.SetTexturesSpriteForAll("Textures/Felt.png");
            await raw.SetTexturesAwait("Felt");
            return true;
        });
        Play(3);
        Assert.Equal("Cloth", image.Sprite.Name);
        Assert.Null(raw.Picture);
        Assert.Single(Log, line => line.EndsWith("图片加载失败[Textures/Felt.png]"));
    }

    [Fact]
    public void Packages_are_asked_only_when_they_are_on()
    {
        Assert.Null(image.SetSpriteForNewRes("star"));
        Assert.Single(Log, line => line.EndsWith("此接口只支持新资源加载"));
        AppSetting.UseNewRes = true;
        Assert.NotNull(image.SetSpriteForNewRes("star"));
        Assert.Null(((Image?)null).SetSpriteForNewRes("star"));
    }

    [Fact]
    public void Whatever_cannot_be_used_is_grey_and_flat()
    {
        var button = image.Add<Button>();
        var label = new SceneObject("label", image.Transform, layout: true).Add<Label>();
        var outline = label.Add<Outline>();
        image.Object.SetGray();
        Assert.Equal((Shaders.Gray, Shaders.Gray, false), (image.Material?.Shader, label.Material?.Shader, outline.Enabled));
        image.Object.SetGray(false);
        Assert.Equal((null, null, true), (image.Material, label.Material, outline.Enabled));

        button.SetGray();
        Assert.Equal((Shaders.Gray, null), (image.Material?.Shader, label.Material));
        button.SetLight();
        NewImage("other").SetLight(bright: 2);
        Assert.Equal((Shaders.Light, 2f), (image.Material?.Shader, image.Material!.Get("_Bright").X));
        button.Setflash(false);
        Assert.Null(image.Material);
    }

    [Fact]
    public void Corners_are_measured_about_the_pivot()
    {
        var camera = new SceneObject("camera").Add<Camera>();
        (camera.IsOrthographic, camera.HalfHeight, camera.Transform.Position) = (true, 960, new(0, 0, -10));
        image.Layout.SizeDelta = new(200, 100);
        image.Layout.Pivot = Vector2.Zero;
        Assert.Equal([new(440, 1010), new(440, 910), new(640, 1010), new(640, 910)], image.Layout.GetRect4ScreenPointPoint(camera).Select(point => Vector2.Round(point)));
    }

    [Fact]
    public void A_text_without_a_font_gets_the_usual_one()
    {
        var usual = new Font(["Plain"]);
        Game.Assets.AddResource("Font/UiDefault", usual);
        var label = new SceneObject("label", layout: true).Add<Label>();
        label.SetDefultFont();
        Assert.Same(usual, label.Font);
        Font own = label.Font = new(["Own"]);
        label.SetDefultFont();
        Assert.Same(own, label.Font);
    }

    private static Image NewImage(string name) => new SceneObject(name, layout: true).Add<Image>();
}

using Engine.UI;
using GameFramework;

namespace Velk.Sdk;

/// <summary>
/// A part of a screen over which the device draws an advertisement, with what stands there while it has none. Screens of the
/// newer kind name its parts by outlets and switch whole objects; in the others they hang below it, and pictures go alone.
/// </summary>
internal sealed class FeedPlace
{
    public const int Empty = 0;

    private readonly SceneObject root;
    private readonly OutletObjects? outlets;
    private readonly SceneObject? picture;
    private readonly SceneObject? footer;
    private readonly SceneObject? mask;
    private readonly SceneObject? loading;

    public FeedPlace(LayoutRect root, int scene, bool hasOutlets)
    {
        (this.root, Scene) = (root.Object, scene);
        if (hasOutlets) outlets = new(this.root);
        (picture, footer, loading) = (Part("PictureRect"), Part("FooterRect"), Part("SnowflakeImg"));
        mask = hasOutlets ? Part("PictureMask") : picture?.Transform.Find("PictureMask")?.Object ?? Cover(picture);
    }

    /// <summary>The number by which the device knows this kind of place.</summary>
    public int Scene { get; }

    /// <summary>Whether its screen is still there.</summary>
    public bool Exists => root.Exists();

    public LayoutRect Root => root.Layout;

    public LayoutRect Picture => Need(picture, "PictureRect");

    public LayoutRect Footer => Need(footer, "FooterRect");

    /// <summary>Makes room for what the device says that it will draw; for <see cref="Empty"/> there is nothing.</summary>
    public void Follow(int status)
    {
        HideLoading();
        ShowWords(status == 3);
        switch (status)
        {
            case Empty: Show(picture: true, mask: false, footer: false); break;
            case 1: Show(picture: false, mask: true, footer: false); break;
            case 2: Show(picture: false, mask: true, footer: true); break;
            case 3: Show(picture: true, mask: false, footer: true); break;
        }
    }

    public void HideLoading()
    {
        if (loading != null) loading.Active = false;
    }

    private static SceneObject? Cover(SceneObject? picture)
    {
        if (picture == null) return null;
        SceneObject cover = new("PictureMask", picture.Transform, layout: true);
        cover.Add<Image>();
        cover.Layout.Fill();
        return cover;
    }

    private SceneObject? Part(string name) => outlets != null ? outlets.GetSceneObject(name) : root.Transform.Find(name)?.Object;

    private LayoutRect Need(SceneObject? part, string name) =>
        part?.Layout ?? throw new InvalidOperationException($"{root.Path} has no {name}, so no advertisement can be shown there.");

    private void Show(bool picture, bool mask, bool footer)
    {
        Switch(this.picture, picture);
        Switch(this.footer, footer);
        if (this.mask != null) this.mask.Active = mask;
    }

    private void Switch(SceneObject? part, bool isOn)
    {
        if (outlets != null && part != null) part.Active = isOn;
        else if (part?.Get<Image>() is { } image) image.Enabled = isOn;
    }

    /// <summary>What is to be read in the place of the advertisement.</summary>
    private void ShowWords(bool isShown)
    {
        if (outlets != null)
        {
            if (Part("afterAd") is { } words) words.Active = isShown;
        }
        else if (picture?.GetBelow<Label>(includeInactive: true) is { } label) label.Color = label.Color with { A = isShown ? 1 : 0 };
    }
}

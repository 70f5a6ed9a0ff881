using System.Xml;
using Engine.Assets;
using GameFramework;
using Packer.Pictures;
using Packer.Reading;
using Sprite = Engine.Rendering.Sprite;
using SpriteAtlas = Engine.Rendering.SpriteAtlas;
using Texture = Engine.Rendering.Texture;

namespace Packer.Bundles;

/// <summary>One bundle for each atlas, and one for each picture that lies alone.</summary>
internal sealed class PictureBundles(Cache cache, Mistakes mistakes)
{
    public IEnumerable<Parcel> Pack(IReadOnlyCollection<Picture> pictures)
    {
        var names = pictures.SelectMany(picture => picture.Names.Select(name => (picture.File, Name: $"{picture.Home} {name}")));
        foreach (var twice in names.GroupBy(one => one.Name).Where(group => group.Count() > 1))
            foreach ((ContentFile file, string name) in twice.Skip(1))
                mistakes.Add(file, 1, $"{twice.First().File.Path} is called {name} too");

        foreach (Picture picture in pictures.Where(picture => picture.IsAlone))
            foreach (string name in picture.Names)
                yield return new(BundleNames.Of($"{picture.Home}{name}.png"), picture.Key,
                    bundle => AddTexture(bundle, picture, picture.Home + name))
                {
                    Assets = [(typeof(Texture), picture.Home + name), (typeof(Sprite), picture.Home + name)],
                };
        foreach (var atlas in pictures.Where(picture => !picture.IsAlone).GroupBy(picture => picture.Home))
            yield return new(BundleNames.Of(BundleNames.AtlasPath(atlas.Key)),
                Hash.Of([.. atlas.SelectMany(picture => picture.Names.Append($"{picture.Slices}").Append(picture.Key))]),
                bundle => AddAtlas(bundle, atlas.Key, [.. atlas]))
            {
                Assets =
                [
                    (typeof(SpriteAtlas), AppSetting.UIAtlasDir + atlas.Key),
                    .. atlas.SelectMany(picture => picture.Names).Select(name => (typeof(Sprite), $"{AppSetting.UIAtlasDir}{atlas.Key}/{name}")),
                ],
            };
    }

    private bool AddTexture(BundleWriter bundle, Picture picture, string name)
    {
        if (Draw(picture) is not { } drawing) return false;
        bundle.AddPicture(name, new Texture(drawing.Width, drawing.Height, drawing.Pixels));
        return true;
    }

    private bool AddAtlas(BundleWriter bundle, string name, IReadOnlyList<Picture> pictures)
    {
        Drawing?[] drawings = [.. pictures.AsParallel().AsOrdered().Select(Draw)];
        if (drawings.Contains(null)) return false;
        List<Sprite>? sprites = AtlasBuilder.Build([.. pictures.Zip(drawings, (picture, drawing) => (picture, drawing!))]);
        if (sprites == null) mistakes.Add(pictures[0].File, 1, $"the atlas {name} is full; give its largest pictures the home Textures/");
        else bundle.AddAtlas(AppSetting.UIAtlasDir + name, sprites);
        return sprites != null;
    }

    private Drawing? Draw(Picture picture)
    {
        byte[]? saved = cache.Get(picture.Key, () =>
        {
            try
            {
                return mistakes.Try(() => Drawing.Render(picture.Svg(), picture.Scale).Save());
            }
            catch (Exception error) when (error is FormatException or XmlException)
            {
                mistakes.Add(picture.File, (error as XmlException)?.LineNumber ?? 1, error.Message);
                return null;
            }
        });
        return saved == null ? null : Drawing.Load(saved);
    }
}

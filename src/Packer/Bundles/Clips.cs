using System.Xml.Linq;
using Engine;
using Engine.Animation;
using Engine.Assets;
using GameFramework;
using Packer.Reading;

namespace Packer.Bundles;

/// <summary>Movements of objects: a bundle for each file, in which every clip is an asset.</summary>
internal static class Clips
{
    public static IEnumerable<Parcel> Pack(ContentFolder content, Catalogue catalogue, Mistakes mistakes)
    {
        foreach (ContentFile file in content.In("clips", ".xml"))
        {
            var references = new References(catalogue);
            if (mistakes.Try(() => new ClipReader(references).Read(file.FullPath, file.Text)) is not { } clips) continue;
            yield return new(BundleNames.Of("clips/" + file.Name), Hash.Of(file.Text), bundle =>
            {
                XElement root = XElement.Parse(file.Text);
                foreach (XElement clip in root.Name == "clip" ? [root] : root.Elements())
                    bundle.Add(clip.Attribute("name")!.Value, "clip", clip.ToString());
                return true;
            })
            {
                Assets = [.. clips.Select(clip => (typeof(Clip), clip.Name))], Needs = references.Needs,
            };
        }
    }

    /// <summary>Notes what a clip names.</summary>
    private sealed class References(Catalogue catalogue) : IReferences
    {
        public SortedSet<string> Needs { get; } = new(StringComparer.Ordinal);

        public void Refer<T>(string name, Action<T> take) where T : Thing =>
            Needs.Add((catalogue.Find(typeof(T), name) ?? throw new FormatException($"there is no {typeof(T).Name} {name}")).Name);
    }
}

using System.Xml.Linq;
using Engine.Assets;
using Engine.Effects;
using Engine.Rendering;
using Engine.Templates;

namespace Engine.Animation;

/// <summary>
/// Reads clips. All times are seconds of the player's watch, values are written as <see cref="KeyFrames{T}"/>, and paths lead
/// down from the object that plays the clip:
/// <code>
/// &lt;clips&gt;
///   &lt;clip name="WindowOpen" seconds="0.28"&gt;
///     &lt;move path="Panel" y="0 -60, 0.28 0 out-back" scale="0 0.94, 0.28 1 out-back" /&gt;
///     &lt;move path="Dim" alpha="0 0, 0.2 1" /&gt;
///     &lt;effect path="Stars/First" at="0.1" recipe="star-on" /&gt;
///     &lt;call path="Box" at="0.2" method="Play" /&gt;
///   &lt;/clip&gt;
/// &lt;/clips&gt;
/// </code>
/// A clip with <c>loops="true"</c> starts again at its end. <c>move</c> takes x, y and z, which count from where the object
/// stands; turn in degrees against the clock; scale, or wide and tall; alpha; colour; fill; active; and sprite.
/// </summary>
/// <param name="references">Gives clips their pictures and recipes, such as a <see cref="RecipeBook"/>.</param>
public sealed class ClipReader(IReferences references)
{
    private static readonly Dictionary<string, ClipValue> Numbers = new()
    {
        ["x"] = ClipValue.X, ["y"] = ClipValue.Y, ["z"] = ClipValue.Z, ["turn"] = ClipValue.Turn, ["scale"] = ClipValue.Scale,
        ["wide"] = ClipValue.Wide, ["tall"] = ClipValue.Tall, ["alpha"] = ClipValue.Alpha, ["fill"] = ClipValue.Fill,
    };

    /// <summary>The clips of a file, whose root is one <c>clip</c> or holds several.</summary>
    /// <exception cref="ContentException">Something in it is wrong.</exception>
    public IReadOnlyList<Clip> Read(string file, string xml) => Read(file, ContentXml.Parse(file, xml));

    /// <inheritdoc cref="Read(string, string)"/>
    public IReadOnlyList<Clip> Read(string file, XElement root) =>
        [.. (root.Name == "clip" ? [root] : root.Elements()).Select(clip => ReadClip(new(file, clip)))];

    private Clip ReadClip(Words clip)
    {
        if (clip.Kind != "clip") throw clip.Wrong($"expected a clip, not {clip.Kind}");
        var moves = new List<ClipMove>();
        var cues = new List<ClipCue>();
        foreach (Words child in clip.Children)
        {
            if (child.Kind == "move") moves.Add(ReadMove(child));
            else if (child.Kind == "effect") cues.Add(new(child.Need("at", KeyFrames.Number), child.Take("path"), child.Need("recipe", Refer<Recipe>), null));
            else if (child.Kind == "call") cues.Add(new(child.Need("at", KeyFrames.Number), child.Take("path"), null, child.Need("method", static text => text)));
            else throw child.Wrong($"a clip has no {child.Kind}; it has move, effect and call");
            child.Finish();
        }
        var read = new Clip(clip.Need("seconds", KeyFrames.Number), moves, [.. cues.OrderBy(static cue => cue.At)])
        {
            Name = clip.Need("name", static text => text), Loops = clip.Take("loops") == "true",
        };
        clip.Finish();
        return read;
    }

    private ClipMove ReadMove(Words move)
    {
        string path = move.Take("path");
        var curves = new List<(ClipValue, KeyFrames<float>)>();
        KeyFrames<Loaded<Sprite>>? sprites = null;
        foreach (string name in move.Rest)
        {
            if (Numbers.TryGetValue(name, out ClipValue value)) curves.Add((value, move.Need(name, KeyFrames.Numbers)));
            else if (name == "active") curves.Add((ClipValue.Active, move.Need(name, static text => new KeyFrames<float>(text, static word => bool.Parse(word) ? 1 : 0))));
            else if (name == "sprite") sprites = move.Need(name, text => new KeyFrames<Loaded<Sprite>>(text, Refer<Sprite>));
            else if (name == "colour")
            {
                curves.Add((ClipValue.Red, move.Need(name, static text => Part(text, static color => color.R))));
                curves.Add((ClipValue.Green, move.Need(name, static text => Part(text, static color => color.G))));
                curves.Add((ClipValue.Blue, move.Need(name, static text => Part(text, static color => color.B))));
            }
        }
        return new(path, curves, sprites);

        static KeyFrames<float> Part(string text, Func<Color, float> part) => new(text, word => part(Color.Hex(word)), static (a, b, share) => a + (b - a) * share);
    }

    private Loaded<T> Refer<T>(string name) where T : Thing
    {
        var loaded = new Loaded<T>();
        references.Refer<T>(name, asset => loaded.Asset = asset);
        return loaded;
    }

    /// <summary>An element whose attributes are taken one by one, so that those that nobody knows are told.</summary>
    private sealed class Words(string file, XElement element)
    {
        private readonly Dictionary<string, XAttribute> left = element.Attributes().ToDictionary(static attribute => attribute.Name.LocalName);

        public string Kind => element.Name.LocalName;

        public IEnumerable<Words> Children => element.Elements().Select(child => new Words(file, child));

        public string[] Rest => [.. left.Keys];

        public string Take(string name) => left.Remove(name, out XAttribute? attribute) ? attribute.Value : "";

        public T Need<T>(string name, Func<string, T> read)
        {
            left.Remove(name);
            XAttribute attribute = element.Attribute(name) ?? throw Wrong($"{Kind} needs {name}");
            try
            {
                return read(attribute.Value);
            }
            catch (FormatException error)
            {
                throw new ContentException(file, ContentXml.LineOf(attribute), $"{name}: {error.Message}");
            }
        }

        public void Finish()
        {
            if (left.Count > 0) throw Wrong($"{Kind} has no {left.Keys.First()}");
        }

        public ContentException Wrong(string problem) => new(file, ContentXml.LineOf(element), problem);
    }
}

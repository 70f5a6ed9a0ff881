using Packer.Reading;
using static Packer.Pictures.Cues.CueInlays;
using static Packer.Pictures.Cues.CueParts;

namespace Packer.Pictures.Cues;

/// <summary>How one cue looks: a line for each thing that is painted, the lower ones first. See the folder's README.</summary>
internal sealed class CueRecipe(ContentFile file)
{
    private const string Ivory = "#FBF4E4", Chalk = "#3E93B3", Black = "#0A0F12";

    private static readonly Dictionary<string, Action<CueSkin, CueStroke>> Strokes = new()
    {
        ["wood"] = static (skin, with) => Wood(skin, with.Colour(), with.Count(), with.Number(0.5)),
        ["band"] = static (skin, with) => skin.Band(with.Place(), with.Place(), with.Colour()),
        ["tip"] = static (skin, with) => PaintTip(skin, with.Colour(Ivory), with.Colour(Chalk)),
        ["rings"] = static (skin, with) => skin.Rings(with.Place(), with.Rings()),
        ["shaft-ring"] = static (skin, with) => skin.Rings(Shaft, [("brass", 0.3), (with.Colour(), 0.5), ("brass", 0.2)]),
        ["collar"] = static (skin, with) => Collar(skin, with.Colour("brass")),
        ["grip"] = static (skin, with) => Grip(skin, with.Rings()),
        ["butt"] = static (skin, with) => PaintButt(skin, with.Colour(), with.Colour("")),
        ["gloss"] = static (skin, with) => Gloss(skin, with.Number(0.5)),
        ["grain"] = static (skin, with) => skin.Grain(with.Place(), with.Place(), with.Colour(), with.Number(), with.Count(), (int)with.Number(7)),
        ["flame"] = static (skin, with) => skin.Flame(with.Place(), with.Place(), with.Colour(), with.Count()),
        ["linen"] = static (skin, with) => skin.Linen(Wrap, Sleeve, with.Colour(), with.Colour()),
        ["leather"] = static (skin, with) => Leather(skin, Wrap, Sleeve, with.Colour(), with.Colour()),
        ["points"] = static (skin, with) => Points(skin, with.Place(), with.Place(), with.Angle(), with.Number(), with.Colours()),
        ["lozenges"] = static (skin, with) => Lozenges(skin, with.Place(), with.Number(), with.Number(), with.Colour()),
        ["dashes"] = static (skin, with) => Dashes(skin, with.Place(), with.Count(), with.Colour()),
        ["checks"] = static (skin, with) => Checks(skin, with.Place(), with.Place(), with.Colour()),
        ["stripes"] = static (skin, with) => Stripes(skin, with.Place(), with.Place(), with.Colour(), with.Count()),
        ["lattice"] = static (skin, with) => Lattice(skin, with.Place(), with.Place(), with.Count()),
        ["waves"] = static (skin, with) => Waves(skin, with.Place(), with.Place(), with.Colours()),
        ["vine"] = static (skin, with) => Vine(skin, with.Place(), with.Place(), with.Count()),
        ["night"] = static (skin, with) => Night(skin, with.Place(), with.Place(), with.Count(), with.Count()),
        ["star"] = static (skin, with) => Star(skin, with.Place(), with.Number()),
        ["feathers"] = static (skin, with) => Feathers(skin, with.Place(), with.Place(), thinsOut: false),
        ["few-feathers"] = static (skin, with) => Feathers(skin, with.Place(), with.Place(), thinsOut: true),
        ["ribbons"] = static (skin, with) => Ribbons(skin, with.Place(), with.Place(), with.Colour(), with.Colour()),
        ["lamp"] = static (skin, with) => Lamp(skin, with.Place(), with.Place()),
        ["veins"] = static (skin, with) => Veins(skin, with.Place(), with.Place(), with.Count()),
    };

    /// <exception cref="Engine.ContentException">It says something that nobody can paint.</exception>
    public void Paint(CueSkin skin)
    {
        foreach ((int number, string text) in file.Lines)
        {
            if (text.Trim() is not { Length: > 0 } line || line.StartsWith('#')) continue;
            var stroke = new CueStroke(file, number, line);
            if (!Strokes.TryGetValue(stroke.Word, out Action<CueSkin, CueStroke>? paint)) throw stroke.Wrong("nobody knows how to paint that");
            paint(skin, stroke);
            if (stroke.HasMore) throw stroke.Wrong("there is more in the line than it takes");
        }
    }

    private static void Wood(CueSkin skin, string colour, int seed, double grain)
    {
        skin.Band(Tip, End, colour);
        skin.Grain(Shaft, Joint, "#B07F45", grain, seed, 7);
        skin.Grain(Fore, Wrap, "#A87740", grain, seed + 1, 7);
    }

    private static void PaintTip(CueSkin skin, string ferrule, string chalk)
    {
        skin.Band(Tip - 0.016, Ferrule, chalk); // its dome rises above the tip
        skin.Band(Ferrule, Shaft, ferrule);
    }

    private static void Collar(CueSkin skin, string metal) => skin.Rings(Joint, [(metal, 0.3), (Black, 0.3), (metal, 0.3)]);

    private static void Grip(CueSkin skin, (string, double)[] rings)
    {
        skin.Rings(Wrap - 0.004, rings);
        skin.Rings(Sleeve, rings);
    }

    private static void PaintButt(CueSkin skin, string colour, string ring)
    {
        skin.Band(Cap, End, colour);
        if (ring != "") skin.Rings(Cap, [(ring, 0.3)]);
        skin.Band(Bumper, End, "#101417");
    }

    private static void Gloss(CueSkin skin, double strength)
    {
        skin.Lacquer(Fore + 0.008, Wrap, strength);
        if (skin.IsFlat) skin.Lacquer(Sleeve + 0.008, Cap, strength);
    }
}

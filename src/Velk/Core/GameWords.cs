using Engine.Templates;
using GameFramework;

namespace NewVelk;

/// <summary>The words in which the game's screens and scenes are written: its components, and its colours by name.</summary>
public static class GameWords
{
    public static Vocabulary Vocabulary { get; } = Create();

    private static Vocabulary Create()
    {
        var words = new Vocabulary(typeof(GameWords).Assembly, typeof(UIOutlet).Assembly) { OutletTable = typeof(UIOutlet) };
        foreach ((string name, string hex) in ((string, string)[])
        [
            ("ivory", "FBF4E4"), ("mist", "A9C4C6"), ("faded", "7FA0A6"), // text and glyphs, labels, what is locked
            ("onBrass", "2A1B0A"), ("onIvory", "12222B"),                 // text on bright grounds
            ("spark", "FFCF4D"), ("lamp", "FFE3A3"), ("chalk", "DFF3F8"),
            ("ruby", "D93A45"), ("ember", "F47B2A"), ("ink", "08131B"),
        ]) words.Colors[name] = Color.Hex(hex);
        return words;
    }
}

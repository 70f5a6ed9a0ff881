using Engine;

namespace Packer.Sounds;

/// <summary>
/// Puts the layers of a recipe together and lets the room answer. Every layer takes <c>gain</c> (dB) and <c>pan</c>
/// (-1 to 1). Times are milliseconds, pitches hertz; <c>ring</c> is the time to fall by 60 dB.
/// <code>
/// ball   contact angle bright press          two balls meet
/// hit    contact modes vary                  something struck rings; modes are pitch:ring:dB, vary is in percent
/// noise  band to attack hold ring grain      scratch, breath, rustle; band 300-2000, sliding to another
/// roll   time speed modes                    a ball rolls off; speed in metres a second
/// glide  from to slide attack ring second    a sliding tone; second is the share of its octave
/// play   with tempo force | notes            piano, vibes, wood or bass
/// </code>
/// </summary>
internal static class Effect
{
    public static Tape Play(Recipe recipe, int variant, Room room)
    {
        var dry = new Tape(Signal.Samples(20));
        for (int layer = 0; layer < recipe.Layers.Count; layer++)
            try
            {
                Add(recipe, layer, variant, dry);
            }
            catch (FormatException error) when (error is not ContentException)
            {
                throw recipe.Wrong(recipe.Layers[layer].Line, error.Message);
            }
        double wet = recipe.Number("room", -12);
        if (wet > -60) dry.Add(room.Answer(dry), Signal.Gain(wet));
        Filter left = Filter.HighPass(28), right = Filter.HighPass(28);
        left.Run(dry.Left);
        right.Run(dry.Right);
        return Master.Trim(dry);
    }

    private static void Add(Recipe recipe, int layer, int variant, Tape dry)
    {
        (int line, string kind, string[] words, string notes) = recipe.Layers[layer];
        var dice = new Dice(Dice.Seed($"{recipe.Name}/{layer}/{variant}"));
        double at = Recipe.Parse(Recipe.Choose(words[0], variant, layer));
        var values = new Values(words[1..], variant, layer);
        double gain = Signal.Gain(values["gain", 0]), pan = values["pan", 0];
        (double, double) band = values.Band("band", (300, 3000));
        double[] sound = kind switch
        {
            "play" => Figure(Score.Read(notes, recipe, variant), values.Text("with"), values["tempo", 120], values["force", 0.5], dice),
            "ball" => Impact.Ball(values["contact", 0.15], values["angle", 40], values["bright", 0], values["press", 1]),
            "hit" => Impact.Hit(values["contact", 1], values.Modes(), values["vary", 0], dice),
            "noise" => Impact.Noise(band, values.Band("to", band), values["attack", 1], values["hold", 0], values["ring", 50],
                values["grain", 0], dice),
            "roll" => Impact.Roll(values["time", 800], values["speed", 1], values.Modes(), dice),
            "glide" => Impact.Glide(values["from", 200], values["to", 100], values["slide", 50], values["attack", 2], values["ring", 200],
                values["second", 0]),
            _ => throw recipe.Wrong(line, $"no layer is called '{kind}'"),
        };
        if (values.Unread is { } name) throw recipe.Wrong(line, $"a layer '{kind}' has no '{name}'");
        dry.Add(sound, Signal.Samples(at), gain, pan);
    }

    /// <summary>Plays a few notes, each ringing on under the next unless a rest or another note ends it.</summary>
    private static double[] Figure(List<Note> notes, string instrument, double tempo, double force, Dice dice)
    {
        var figure = new Tape();
        foreach (Note note in notes)
        {
            double start = note.Beat * 60000 / tempo + 2 * dice.Bell();
            foreach (string name in note.Names)
            {
                double[] sound = Instrument.Play(instrument, Score.Hertz(Score.Pitch(name)), note.Beats * 60 / tempo,
                    force * (1 + 0.25 * note.Accent + 0.04 * dice.Bell()), dice);
                // a long last note is not stopped, it is let go of slowly
                if (note.Beats * 60 / tempo > 0.8)
                    for (int i = sound.Length / 4; i < sound.Length; i++)
                        sound[i] *= Signal.Smooth((sound.Length - i) / (0.75 * sound.Length));
                figure.Add(sound, Signal.Samples(Math.Max(0, start)));
                start += 3 + 7 * dice.Next();
            }
        }
        return figure.Left;
    }
}

using System.Numerics;
using Engine.Animation;
using Engine.Rendering;

namespace Engine.Effects;

/// <summary>Reads recipes when they are first asked for.</summary>
/// <param name="text">The text of a recipe by its name; null when there is none.</param>
/// <param name="sprite">A picture by its name; null when there is none.</param>
public sealed class RecipeBook(Func<string, string?> text, Func<string, Sprite?> sprite)
{
    private readonly Dictionary<string, RecipeText?> texts = [];
    private readonly Dictionary<string, Recipe?> recipes = [];

    /// <exception cref="ContentException">There is no such recipe, or something in it is wrong.</exception>
    public Recipe Get(string name) => Get(new Entry(name + ".txt", 0, name));

    private Recipe Get(Entry name)
    {
        if (recipes.TryGetValue(name.Text, out Recipe? known)) return known ?? throw name.Wrong($"'{name.Text}' plays itself");
        recipes[name.Text] = null;
        try
        {
            return recipes[name.Text] = Build(name.Text, Open(name));
        }
        finally
        {
            if (recipes[name.Text] == null) recipes.Remove(name.Text);
        }
    }

    private RecipeText Open(Entry name)
    {
        if (texts.TryGetValue(name.Text, out RecipeText? known)) return known ?? throw name.Wrong($"'{name.Text}' is like itself");
        string content = text(name.Text) ?? throw name.Wrong($"there is no recipe '{name.Text}'");
        texts[name.Text] = null;
        try
        {
            return texts[name.Text] = new(name.Text + ".txt", content, Open);
        }
        finally
        {
            if (texts[name.Text] == null) texts.Remove(name.Text);
        }
    }

    private Recipe Build(string name, RecipeText from)
    {
        (RecipeUnit unit, float pixels) = from.Head.TryGetValue("unit", out Entry given) ? given.Read(ReadUnit) : default;
        double life = from.Head.TryGetValue("life", out Entry length) ? length.Read(KeyFrames.Number) : 1;
        var recipe = new Recipe
        {
            Name = name, Unit = unit, PixelsPerUnit = Math.Max(pixels, 1), Life = life,
            Loop = from.Head.TryGetValue("loop", out Entry loop) ? loop.Read(KeyFrames.Number) : null,
        };
        foreach (LayerText layer in from.Layers) recipe.Layers.Add(Build(recipe, layer));
        for (int i = 0; i < recipe.Layers.Count; i++)
            if (from.Layers[i].Values.TryGetValue("on", out Entry on)) Hang(recipe, recipe.Layers[i], on);
        return recipe;
    }

    private Layer Build(Recipe recipe, LayerText text)
    {
        var values = new LayerReader(text);
        Layer layer = text.Kind switch
        {
            "sprite" => new SpriteLayer(recipe)
            {
                Name = values.Word("name"), Sprite = Find(text.Subject), Color = values.Colors("colour")[0], At = values.Spread("at"),
                X = values.Keys("x"), Y = values.Keys("y"), Scale = values.Keys("scale"), Wide = values.Keys("wide"), Tall = values.Keys("tall"),
                Turn = values.Keys("turn"), Alpha = values.Keys("alpha"),
            },
            "particles" => BuildParticles(recipe, text, values),
            "effect" => new EffectLayer(Get(text.Subject), values.Spread("at"), values.Spread("scale", 1).Low, values.Spread("time").Low),
            _ => throw text.Subject.Wrong($"a layer is a sprite, particles or an effect, not '{text.Kind}'"),
        };
        values.Finish();
        return layer;
    }

    private ParticleLayer BuildParticles(Recipe recipe, LayerText text, LayerReader values)
    {
        (Source source, Vector2 sourceSize) = values.Read("from", ReadSource);
        string angle = values.Word("angle"), turn = values.Word("turn");
        Heading heading = angle switch { "out" => Heading.Out, "in" => Heading.In, _ => Heading.Free };
        return new(recipe, text.Number * 7919 + 17)
        {
            Sprite = Find(text.Subject), Colors = values.Colors("colour"), Count = (int)values.Spread("count", 1).Low, At = values.Spread("at"),
            Births = values.Spread("time"), Source = source, SourceSize = sourceSize, Heading = heading,
            Angle = heading == Heading.Free ? values.Spread("angle") : default, Speed = values.Spread("speed"), Drag = values.Spread("drag"),
            Gravity = values.Spread("gravity"), Life = values.Spread("life", 1), Size = values.Spread("size", 32),
            TurnsAlongPath = turn == "path", Turn = turn == "path" ? default : values.Spread("turn"), Spin = values.Spread("spin"),
            Flip = values.Spread("flip"), Scale = values.Keys("scale"), Alpha = values.Keys("alpha"), IsFree = values.Word("free") != "no",
        };
    }

    private Sprite Find(Entry picture) => sprite(picture.Text) ?? throw picture.Wrong($"there is no picture '{picture.Text}'");

    private static void Hang(Recipe recipe, Layer layer, Entry on)
    {
        SpriteLayer carrier = recipe.Layers.OfType<SpriteLayer>().FirstOrDefault(sprite => sprite.Name == on.Text) ?? throw on.Wrong($"no sprite has the name '{on.Text}'");
        for (SpriteLayer? above = carrier; above != null; above = above.On)
            if (above == layer) throw on.Wrong($"'{on.Text}' hangs on itself");
        if (layer is SpriteLayer sprite) sprite.On = carrier;
        else if (layer is ParticleLayer particles) particles.On = carrier;
    }

    private static (RecipeUnit, float) ReadUnit(string text) => text.Split(' ') switch
    {
        ["canvas"] => (RecipeUnit.Canvas, 1),
        ["table"] => (RecipeUnit.Table, 144),
        ["ball", var width] => (RecipeUnit.Ball, KeyFrames.Number(width)),
        _ => throw new FormatException($"the unit '{text}' is none of canvas, table and ball with its width"),
    };

    private static (Source, Vector2) ReadSource(string text) => text.Split(' ') switch
    {
        ["" or "point"] => default,
        ["ring", var radius] => (Source.Ring, new(KeyFrames.Number(radius))),
        ["disc", var radius] => (Source.Disc, new(KeyFrames.Number(radius))),
        ["box", var width, var height] => (Source.Box, new(KeyFrames.Number(width), KeyFrames.Number(height))),
        _ => throw new FormatException($"particles come from a point, ring R, disc R or box W H, not from '{text}'"),
    };
}

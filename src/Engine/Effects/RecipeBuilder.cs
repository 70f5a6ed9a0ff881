using System.Numerics;
using Engine.Animation;
using Engine.Assets;
using Engine.Rendering;

namespace Engine.Effects;

/// <summary>Makes a recipe from its text.</summary>
internal sealed class RecipeBuilder(string name, RecipeText from, IReferences references)
{
    public Recipe Build()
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
            "sprite" => BuildSprite(recipe, text, values),
            "particles" => BuildParticles(recipe, text, values),
            "effect" => BuildEffect(text, values),
            _ => throw text.Subject.Wrong($"a layer is a sprite, particles or an effect, not '{text.Kind}'"),
        };
        values.Finish();
        return layer;
    }

    private SpriteLayer BuildSprite(Recipe recipe, LayerText text, LayerReader values)
    {
        var layer = new SpriteLayer(recipe)
        {
            Name = values.Word("name"), Color = values.Colors("colour")[0], At = values.Spread("at"), X = values.Keys("x"), Y = values.Keys("y"),
            Scale = values.Keys("scale"), Wide = values.Keys("wide"), Tall = values.Keys("tall"), Turn = values.Keys("turn"), Alpha = values.Keys("alpha"),
        };
        Refer<Sprite>(text.Subject, sprite => layer.Sprite = sprite);
        return layer;
    }

    private ParticleLayer BuildParticles(Recipe recipe, LayerText text, LayerReader values)
    {
        (Source source, Vector2 sourceSize) = values.Read("from", ReadSource);
        string angle = values.Word("angle"), turn = values.Word("turn");
        Heading heading = angle switch { "out" => Heading.Out, "in" => Heading.In, _ => Heading.Free };
        var layer = new ParticleLayer(recipe, (int)values.Spread("seed", text.Seed).Low)
        {
            Colors = values.Colors("colour"), Count = (int)values.Spread("count", 1).Low, At = values.Spread("at"), Births = values.Spread("time"),
            Source = source, SourceSize = sourceSize, Heading = heading, Angle = heading == Heading.Free ? values.Spread("angle") : default,
            Speed = values.Spread("speed"), Drag = values.Spread("drag"), Gravity = values.Spread("gravity"), Life = values.Spread("life", 1),
            Size = values.Spread("size", 32), TurnsAlongPath = turn == "path", Turn = turn == "path" ? default : values.Spread("turn"),
            Spin = values.Spread("spin"), Flip = values.Spread("flip"), Scale = values.Keys("scale"), Alpha = values.Keys("alpha"),
            IsFree = values.Word("free") != "no",
        };
        Refer<Sprite>(text.Subject, sprite => layer.Sprite = sprite);
        return layer;
    }

    private EffectLayer BuildEffect(LayerText text, LayerReader values)
    {
        var layer = new EffectLayer(values.Spread("at"), values.Spread("scale", 1).Low, values.Spread("time").Low);
        Refer<Recipe>(text.Subject, recipe => layer.Recipe = recipe);
        return layer;
    }

    private void Refer<T>(Entry subject, Action<T> take) where T : Thing => subject.Read(name =>
    {
        references.Refer(name, take);
        return name;
    });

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

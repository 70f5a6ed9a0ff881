using System.Numerics;
using Engine.Assets;

namespace Engine.Effects;

/// <summary>Where an effect lies, and how large its pixels are there.</summary>
public enum RecipeUnit
{
    /// <summary>Upright, a pixel to a unit: on a canvas.</summary>
    Canvas,
    /// <summary>Flat on a table that is seen from above with x up the screen.</summary>
    Table,
    /// <summary>The same, as large as the ball that carries it and never turning with it.</summary>
    Ball,
}

/// <summary>What an effect draws and when. Its times are seconds of the player's watch.</summary>
public sealed class Recipe : Thing
{
    public RecipeUnit Unit { get; init; }

    /// <summary>The pixels of one unit of the world, or of the ball's width.</summary>
    public float PixelsPerUnit { get; init; } = 1;

    public double Life { get; init; }

    /// <summary>
    /// The moment at which it starts again when it has reached its life; null when it ends there. The same as its life for one
    /// that stands still then.
    /// </summary>
    public double? Loop { get; init; }

    /// <summary>Later ones lie over earlier ones.</summary>
    internal List<Layer> Layers { get; } = [];

    /// <summary>How many seconds its particles stay where they were born while it moves on.</summary>
    internal double Memory
    {
        get
        {
            double longest = 0;
            foreach (Layer layer in Layers) longest = Math.Max(longest, layer.Memory);
            return longest;
        }
    }

    /// <summary>Reads a recipe that is complete, as <see cref="RecipeBook.Pack"/> gives it.</summary>
    /// <param name="references">Gives it its pictures.</param>
    public static Recipe Read(string file, string text, IReferences references) =>
        new RecipeBuilder(file, new(file, text, static other => throw other.Wrong("a packed recipe takes over nothing from others")), references).Build();

    /// <summary>The moment that its pictures show at a time: the same again on every round.</summary>
    internal double Phase(double time)
    {
        if (time <= Life || Loop is not { } loop) return time;
        return loop < Life ? loop + (time - loop) % (Life - loop) : Life;
    }

    /// <summary>Puts everything on the stage that shows at a time.</summary>
    /// <param name="start">When it began, in the time of the whole effect.</param>
    /// <param name="effect">Takes its pixels to those of the whole effect.</param>
    internal void Show(Stage stage, double time, double start, Matrix3x2 effect)
    {
        if (time < 0 || Loop == null && time > Life) return;
        foreach (Layer layer in Layers) layer.Show(stage, time, start, effect);
    }
}

using Engine.Assets;
using Engine.Rendering;

namespace Engine.Effects;

/// <summary>The recipes of a folder, each read when it is first asked for.</summary>
/// <param name="text">The text of a recipe by its name; null when there is none.</param>
/// <param name="sprite">A picture by its name; null when there is none.</param>
public sealed class RecipeBook(Func<string, string?> text, Func<string, Sprite?> sprite) : IReferences
{
    private readonly Dictionary<string, RecipeText?> texts = [];
    private readonly Dictionary<string, Recipe?> recipes = [];

    /// <exception cref="ContentException">There is no such recipe, or something in it is wrong.</exception>
    public Recipe Get(string name) => Named(name).Read(Find);

    /// <summary>The text of a recipe as it stands in a bundle: complete, without what it took over from another one by its name.</summary>
    /// <param name="picture">The asset that a picture has become.</param>
    public string Pack(string name, Func<string, string> picture)
    {
        Get(name);
        return Open(name).Write(picture);
    }

    void IReferences.Refer<T>(string name, Action<T> take)
    {
        if (typeof(T) == typeof(Recipe)) take((T)(Thing)Find(name));
        else if (typeof(T) == typeof(Sprite) && sprite(name) is T found) take(found);
        else throw new FormatException($"there is no picture '{name}'");
    }

    private Recipe Find(string name) => Make(recipes, name, "plays itself", () => new RecipeBuilder(name, Open(name), this).Build());

    private RecipeText Open(string name) => Make(texts, name, "is like itself", () =>
        new(name + ".txt", text(name) ?? throw new FormatException($"there is no recipe '{name}'"), other => other.Read(Open)));

    private static Entry Named(string name) => new(name + ".txt", 0, name);

    /// <summary>While something is being made it stands there as null, so that it cannot ask for itself.</summary>
    private static T Make<T>(Dictionary<string, T?> made, string name, string mistake, Func<T> make) where T : class
    {
        if (made.TryGetValue(name, out T? known)) return known ?? throw new FormatException($"'{name}' {mistake}");
        made[name] = null;
        try
        {
            return made[name] = make();
        }
        finally
        {
            if (made[name] == null) made.Remove(name);
        }
    }
}

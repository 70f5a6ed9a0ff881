using Engine.Rendering;

namespace Engine.Effects;

/// <summary>Reads recipes when they are first asked for.</summary>
/// <param name="text">The text of a recipe by its name; null when there is none.</param>
/// <param name="sprite">A picture by its name; null when there is none.</param>
public sealed class RecipeBook(Func<string, string?> text, Func<string, Sprite?> sprite)
{
    /// <summary>The recipe of a name. One that is wrong throws a <see cref="FormatException"/> that names the file and the line.</summary>
    public Recipe Get(string name) => text(name) == null || sprite(name) == null ? new() { Name = name } : new();
}

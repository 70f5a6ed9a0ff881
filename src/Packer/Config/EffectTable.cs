using System.Globalization;
using System.Text.Json.Nodes;
using Packer.Reading;

namespace Packer.Config;

/// <summary>The game's list of effects, as the heads of their recipes tell it.</summary>
internal static class EffectTable
{
    /// <summary>Recipes count real seconds; the game's clock runs twice as fast.</summary>
    private const double GameSeconds = 2;

    private static readonly string[] Folders = ["UI", "Fly", "Line", "Scene"];

    public static IEnumerable<JsonObject> Rows(ContentFolder content, Mistakes mistakes)
    {
        foreach (ContentFile file in content.In("effects", ".txt"))
        {
            Dictionary<string, (int Line, string Text)> head = Head(content, file, mistakes);
            if (!head.TryGetValue("effect", out var id)) continue;
            int folder = Array.IndexOf(Folders, head.GetValueOrDefault("folder").Text);
            if (folder < 0) mistakes.Add(file, head.GetValueOrDefault("folder").Line, $"an effect lies in one of the folders {string.Join(", ", Folders)}");
            if (!double.TryParse(head.GetValueOrDefault("life").Text, CultureInfo.InvariantCulture, out double life)) mistakes.Add(file, head.GetValueOrDefault("life").Line, "an effect says in seconds how long it lives");
            yield return new()
            {
                ["id"] = int.Parse(id.Text, CultureInfo.InvariantCulture), ["type"] = folder, ["res"] = file.Name,
                ["duration"] = head.ContainsKey("loop") ? 0 : life * GameSeconds,
            };
        }
    }

    /// <summary>What stands before the first layer; an effect like another one shares what it does not say itself.</summary>
    private static Dictionary<string, (int Line, string Text)> Head(ContentFolder content, ContentFile file, Mistakes mistakes)
    {
        var head = file.Lines.TakeWhile(line => !line.Text.StartsWith('-')).Where(line => line.Text.Contains(':') && line.Text[0] != '#')
            .ToDictionary(line => line.Text[..line.Text.IndexOf(':')], line => (line.Number, line.Text[(line.Text.IndexOf(':') + 1)..].Trim()));
        if (!head.TryGetValue("like", out var like)) return head;
        if (content.Find($"effects/{like.Item2}.txt") is not { } model || model == file) mistakes.Add(file, like.Item1, $"there is no effect {like.Item2}");
        else
            foreach ((string key, (int Line, string Text) value) in Head(content, model, mistakes)) head.TryAdd(key, value);
        return head;
    }
}

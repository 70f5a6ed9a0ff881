using System.Text.Json.Nodes;
using Packer.Reading;

namespace Packer.Config;

/// <summary>The game's list of things that it keeps ready: all templates of certain folders.</summary>
internal static class PrefabTable
{
    private const int AtStart = 1, WithMap = 2, WithEatBall = 3;

    private static readonly Dictionary<string, int> Groups = new()
    {
        ["Ball"] = AtStart, ["Table"] = AtStart, ["Cue"] = AtStart, ["Map"] = WithMap, ["EatBall"] = WithEatBall,
    };

    /// <param name="made">Paths of templates that nobody had to write.</param>
    public static IEnumerable<JsonObject> Rows(ContentFolder content, IEnumerable<string> made)
    {
        const string folder = "templates/", ending = ".xml";
        IEnumerable<string> written = content.In("templates", ending).Select(file => file.Path[folder.Length..^ending.Length]);
        int id = 0;
        foreach (string path in written.Concat(made).Distinct())
            if (path.Split('/') is [var group, var name] && Groups.TryGetValue(group, out int loadType))
                yield return new() { ["ID"] = ++id, ["PrefabName"] = name, ["PathName"] = group, ["LoadType"] = loadType };
    }
}

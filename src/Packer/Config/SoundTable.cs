using System.Text.Json.Nodes;
using Packer.Reading;
using Packer.Sounds;

namespace Packer.Config;

/// <summary>The game's list of sounds, as their recipes tell it.</summary>
internal static class SoundTable
{
    private const int Music = 1, Sound = 2, Once = 1, Loop = 2, Flat = 1;

    public static IEnumerable<JsonObject> Rows(ContentFolder content, Mistakes mistakes)
    {
        foreach (ContentFile file in content.In("sounds", ".txt"))
        {
            if (Read(file, mistakes) is not { } recipe) continue;
            yield return new()
            {
                ["id"] = recipe.Id, ["VoiceType"] = recipe.IsMusic ? Music : Sound, ["Atype"] = Flat, ["Ptype"] = recipe.IsMusic ? Loop : Once,
                ["StartTime"] = 0, ["EndTime"] = 0, ["Vol"] = 1, ["ResPath"] = recipe.Path + ".wav",
            };
        }
    }

    private static Recipe? Read(ContentFile file, Mistakes mistakes)
    {
        try
        {
            return new(file);
        }
        catch (SlipException slip)
        {
            mistakes.Add(file, slip.Line, slip.Message);
            return null;
        }
    }
}

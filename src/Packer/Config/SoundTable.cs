using System.Text.Json.Nodes;
using Packer.Sounds;

namespace Packer.Config;

/// <summary>The game's list of sounds, as their recipes tell it.</summary>
internal static class SoundTable
{
    private const int Music = 1, Sound = 2, Once = 1, Loop = 2, Flat = 1;

    public static JsonObject Row(Recipe recipe) => new()
    {
        ["id"] = recipe.Id, ["VoiceType"] = recipe.IsMusic ? Music : Sound, ["Atype"] = Flat, ["Ptype"] = recipe.IsMusic ? Loop : Once,
        ["StartTime"] = 0, ["EndTime"] = 0, ["Vol"] = 1, ["ResPath"] = recipe.Path + ".wav",
    };
}

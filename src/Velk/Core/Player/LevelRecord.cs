using System.Text.Json.Serialization;

namespace NewVelk;

/// <summary>What the player reached in one level of any kind.</summary>
public abstract class LevelRecord
{
    [JsonPropertyOrder(-2)] public int ID;
    [JsonPropertyOrder(-1)] public LevelState State;
}

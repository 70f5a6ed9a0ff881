using System.Text.Json;

namespace Engine;

/// <summary>
/// Small values that outlive the game, in one file, which is read when one is first asked for. It is written whole or not at
/// all; a damaged one is laid aside and logged, and the store begins empty.
/// </summary>
public sealed class Preferences
{
    private readonly string file;
    private bool isChanged;

    internal Preferences(string file) => this.file = file;

    private Dictionary<string, JsonElement> Values => field ??= Read();

    public bool Has(string key) => Values.ContainsKey(key);

    public int GetInt(string key, int fallback = 0) => Find(key, JsonValueKind.Number) is { } value && value.TryGetInt32(out int number) ? number : fallback;

    public float GetFloat(string key, float fallback = 0) => Find(key, JsonValueKind.Number)?.GetSingle() ?? fallback;

    public string GetText(string key, string fallback = "") => Find(key, JsonValueKind.String)?.GetString() ?? fallback;

    public void Set(string key, int value) => Set(key, JsonSerializer.SerializeToElement(value));

    public void Set(string key, float value) => Set(key, JsonSerializer.SerializeToElement(value));

    public void Set(string key, string value) => Set(key, JsonSerializer.SerializeToElement(value));

    public void Remove(string key) => isChanged |= Values.Remove(key);

    public void Clear()
    {
        isChanged |= Values.Count > 0;
        Values.Clear();
    }

    /// <summary>Writes the file if something changed. The game's end does it too.</summary>
    public void Save()
    {
        if (!isChanged) return;
        try
        {
            WholeFile.Write(file, JsonSerializer.SerializeToUtf8Bytes(Values));
            isChanged = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The preferences could not be saved to {file}: {error.Message}");
        }
    }

    private JsonElement? Find(string key, JsonValueKind kind) => Values.TryGetValue(key, out JsonElement value) && value.ValueKind == kind ? value : null;

    private void Set(string key, JsonElement value)
    {
        Values[key] = value;
        isChanged = true;
    }

    private Dictionary<string, JsonElement> Read()
    {
        if (!File.Exists(file)) return [];
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(WholeFile.Read(file)) ?? [];
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            string? aside = WholeFile.LayAside(file);
            Log.Error($"The preferences in {file} cannot be read ({error.Message}). {(aside == null ? "" : $"They lie in {aside} now; ")}the game starts with new ones.");
            return [];
        }
    }
}

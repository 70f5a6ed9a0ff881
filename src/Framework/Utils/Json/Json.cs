namespace GameFramework;

/// <summary>
/// The framework's own JSON, in which preferences and the player's profile are kept: compact, without escapes but for a
/// doubled quote, lenient when read. Records are written and read by their public fields.
/// </summary>
public static class Json
{
    /// <summary>Writes a record, list, array, map, text, number or truth value, or parsed <see cref="JsonData"/>.</summary>
    public static string ToJson(object value) => new JsonWriter().Write(value).ToString();

    /// <returns>Null when the text cannot be read.</returns>
    public static JsonData? ToObject(string? text) => ToObject(text, out _);

    /// <returns>Nothing when the text cannot be read.</returns>
    /// <exception cref="FormatException">A value does not fit its field.</exception>
    public static T? ToObject<T>(string? text) => ToObject(text) is { } data && GetT(typeof(T), data) is { } value ? (T)value : default;

    /// <summary>Makes a value of a type from what was read.</summary>
    public static object? GetT(Type type, JsonData data) => JsonMapper.Map(type, data);

    /// <summary>Makes a record and fills the public fields that have a member of their name.</summary>
    public static object? GetObjT(Type type, JsonData data) => JsonMapper.MapRecord(type, data);

    /// <param name="isCutShort">Whether the text broke off; what came before that is returned.</param>
    internal static JsonData? ToObject(string? text, out bool isCutShort)
    {
        isCutShort = false;
        if (string.IsNullOrEmpty(text)) return null;
        var reader = new JsonHelper();
        try
        {
            return reader.GetJsonData(StripLineBreaks(text));
        }
        catch (Exception error) when (error is FormatException or InsufficientExecutionStackException)
        {
            return null;
        }
        finally
        {
            isCutShort = reader.IsCutShort;
        }
    }

    /// <summary>One blank goes with each line break.</summary>
    private static string StripLineBreaks(string text) => text.Replace("\r ", "").Replace("\n ", "").Replace("\r", "").Replace("\n", "");
}

using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Engine;

/// <summary>
/// Records as JSON: their public fields, by exact name and in the order of their declaration. Enumerations are numbers. A
/// field that a text does not name keeps its value, as does one that it says is null though the record wants something there;
/// names that the record does not know are passed over.
/// </summary>
public static class RecordJson
{
    private static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepFields } },
    };

    /// <exception cref="JsonException">The text is no JSON, or does not fit the record.</exception>
    public static T? Read<T>(string text) => JsonSerializer.Deserialize<T>(text, Options);

    /// <param name="utf8">The text as it stands in a file.</param>
    /// <inheritdoc cref="Read{T}(string)"/>
    public static T? Read<T>(ReadOnlySpan<byte> utf8) => JsonSerializer.Deserialize<T>(utf8, Options);

    public static string Write<T>(T value) => JsonSerializer.Serialize(value, Options);

    private static void KeepFields(JsonTypeInfo type)
    {
        for (int i = type.Properties.Count - 1; i >= 0; i--)
            if (type.Properties[i].AttributeProvider is PropertyInfo) type.Properties.RemoveAt(i);
            else if (!type.Properties[i].IsSetNullable) type.Properties[i] = PassingOverNull(type, type.Properties[i]);
    }

    private static JsonPropertyInfo PassingOverNull(JsonTypeInfo type, JsonPropertyInfo field)
    {
        Type wanted = field.PropertyType;
        JsonPropertyInfo patient = type.CreateJsonPropertyInfo(wanted.IsValueType ? typeof(Nullable<>).MakeGenericType(wanted) : wanted, field.Name);
        (patient.Get, patient.Order) = (field.Get, field.Order);
        patient.Set = (record, value) =>
        {
            if (value != null) field.Set!(record, value);
        };
        return patient;
    }
}

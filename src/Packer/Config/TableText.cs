using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Packer.Config;

/// <summary>Tables in the form that the game loads.</summary>
internal static class TableText
{
    /// <summary>Words of all languages stay readable.</summary>
    private static readonly JsonSerializerOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string Rows(IEnumerable<JsonObject> rows) =>
        new JsonObject { ["Datas"] = new JsonArray([.. rows]) }.ToJsonString(Readable);

    public static string Write(JsonNode node) => node.ToJsonString(Readable);
}

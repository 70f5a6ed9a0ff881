using System.Reflection;
using System.Text.Encodings.Web;

namespace Velk.Sdk;

/// <summary>Another form of reports, in which every value is a text.</summary>
public static class ReportHelper
{
    /// <summary>The public properties of an object as JSON, its own class's first; what is empty is left out.</summary>
    public static string ToNewReportJsonProperties<T>(T? obj) where T : class
    {
        if (obj == null) return "";
        var pairs = new List<string>();
        for (Type? type = obj.GetType(); type != null; type = type.BaseType)
            foreach (PropertyInfo property in type.GetProperties(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly))
                if ($"{property.GetValue(obj)}" is { Length: > 0 } text)
                    pairs.Add($"\"{property.Name}\":\"{JavaScriptEncoder.UnsafeRelaxedJsonEscaping.Encode(text)}\"");
        return $"{{{string.Join(',', pairs)}}}";
    }
}

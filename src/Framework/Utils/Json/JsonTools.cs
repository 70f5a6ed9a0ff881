using System.Globalization;
using System.Reflection;

namespace GameFramework;

public static class JsonTools
{
    /// <summary>The kind of a type, one of <see cref="DataType"/>: a record is an object, a list an array, a map a dictionary.</summary>
    public static string GetDataType(Type type)
    {
        if (type == typeof(int) || type == typeof(float) || type == typeof(double) || type == typeof(long)) return DataType.NUMBER;
        if (type == typeof(string)) return DataType.STRING;
        if (type == typeof(bool)) return DataType.BOOL;
        if (type.IsGenericType) return type.GetGenericArguments().Length > 1 ? DataType.DICTIONARY : DataType.ARRAY;
        if (type.IsSZArray) return DataType.ARRAY;
        return type.IsClass || type.GetFields().Length > 0 ? DataType.OBJECT : DataType.OTHER;
    }

    /// <summary>What of a record is written and read: its public fields in the order of their declaration.</summary>
    internal static IEnumerable<FieldInfo> FieldsOf(Type type) =>
        type.GetFields(BindingFlags.Public | BindingFlags.Instance).OrderBy(static field => field.MetadataToken);

    /// <summary>A scalar's text; numbers read the same in every country.</summary>
    internal static string TextOf(object? value) => value switch
    {
        null => "",
        float number => number.ToString("G7", CultureInfo.InvariantCulture),
        double number => number.ToString("G15", CultureInfo.InvariantCulture),
        IFormattable other => other.ToString(null, CultureInfo.InvariantCulture),
        _ => value.ToString() ?? "",
    };
}

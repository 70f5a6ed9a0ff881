/*
 * Turns a written text into a ValuePlan that yields the actual value later, at each build. Read
 * goes by the member's attributes first, then by its type: plain values are parsed at once into a
 * Constant, while layers, objects and assets keep their names until Make looks them up. Nullable
 * types and lists go through Read again with their inner type. A plain value that does not parse
 * raises a FormatException, whose message gives neither file nor line.
 */
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Engine.Templates;

/// <summary>Turns what stands in a template into values of the type that a member has.</summary>
internal sealed class ValueReader(Vocabulary words)
{
    private static readonly char[] Blanks = [' ', '\t', '\r', '\n'];

    /// <exception cref="FormatException">Says what was expected.</exception>
    public ValuePlan Read(Type type, string text, string file, int line, MemberInfo? member = null)
    {
        // Attributes outrank the type: a layer member is a number, yet its text holds names, which
        // would fail as a number further down.
        if (member?.GetCustomAttribute<LayerNumberAttribute>() is { } layer) return new LayerPlan(layer.List, Split(text));
        if (member?.IsDefined(typeof(TextKeyAttribute)) == true) return new TextKeyPlan(text, file, line);
        if (type == typeof(string)) return new Constant(text);
        // Unwrapped before parsing, because ReadPlain knows only the bare types: for a float?
        // "0.5" gives 0.5 and "none" gives null.
        if (Nullable.GetUnderlyingType(type) is { } inner) return text == "none" ? new Constant(null) : Read(inner, text, file, line);
        // Null here means that the type has no plain form; a text that is wrong for a plain type
        // has already thrown.
        if (ReadPlain(type, text) is { } value) return new Constant(value);
        if (ItemType(type) is { } itemType)
        {
            // Commas part the items and blanks the numbers inside one: "1 2, 3 4" for a Vector2[]
            // gives two vectors. Empty entries are dropped, so an empty text makes an empty list.
            string[] items = text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
            return new ListPlan(type, itemType, Array.ConvertAll(items, item => Read(itemType, item, file, line)));
        }
        if (text == "none") return new Constant(null);
        // Asked before Thing, so a type that fits both is sought as a path in the template, not as
        // an asset.
        if (type == typeof(SceneObject) || typeof(Transform).IsAssignableFrom(type) || typeof(Component).IsAssignableFrom(type) || type.IsInterface)
            return new ObjectReference(type, text, file, line);
        if (typeof(Thing).IsAssignableFrom(type)) return new AssetPlan(type, text, file, line);
        throw new FormatException($"a {type.Name} has members of its own; write it as an element inside the component's");
    }

    /// <summary>The type of what a list or an array holds; null for anything else.</summary>
    public static Type? ItemType(Type type) =>
        type.IsArray ? type.GetElementType() : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;

    public static Vector2 ReadVector2(string text) => new(Numbers(text, 2));

    public static Vector3 ReadVector3(string text) => new(Numbers(text, 3));

    public static Vector4 ReadVector4(string text) => new(Numbers(text, 4));

    public Color ReadColor(string text) =>
        words.Colors.TryGetValue(text, out Color named) || Color.TryHex(text, out named)
            ? named
            : throw new FormatException($"expected a colour such as #FBF4E4 or a name{Vocabulary.Nearest(text, words.Colors.Keys)}");

    /// <summary>So many numbers with blanks between them; one alone stands for all.</summary>
    public static float[] Numbers(string text, int count)
    {
        string[] parts = Split(text);
        // For three numbers, "2" becomes 2 2 2, while "1 2" and an empty text are refused.
        if (parts.Length != count && parts.Length != 1 || parts.Length == 0) throw new FormatException($"expected {count} numbers with blanks between them");
        float[] numbers = Array.ConvertAll(parts, Number);
        return numbers.Length == count ? numbers : [.. Enumerable.Repeat(numbers[0], count)];
    }

    /// <summary>
    /// The invariant culture keeps the point as decimal sign on every machine; NaN and infinities
    /// parse but are refused.
    /// </summary>
    public static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number)
            ? number
            : throw new FormatException("expected a number");

    public static string[] Split(string text) => text.Split(Blanks, StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Null for types that have no plain form.</summary>
    private object? ReadPlain(Type type, string text)
    {
        if (type == typeof(float)) return Number(text);
        if (type == typeof(bool)) return text switch { "true" => true, "false" => false, _ => throw new FormatException("expected true or false") };
        if (type == typeof(Vector2)) return ReadVector2(text);
        if (type == typeof(Vector3)) return ReadVector3(text);
        if (type == typeof(Vector4)) return ReadVector4(text);
        if (type == typeof(Rect)) return ReadVector4(text) is var r ? new Rect(r.X, r.Y, r.Z, r.W) : null;
        if (type == typeof(Quaternion)) return Angles.Turn(ReadVector3(text));
        if (type == typeof(Color)) return ReadColor(text);
        // Hyphens go and blanks become commas, so "upper-left" matches UpperLeft and "bold italic"
        // combines two flags. The digit test refuses "3", which TryParse would take as a number.
        if (type.IsEnum)
            return Enum.TryParse(type, string.Join(',', Split(text.Replace("-", ""))), ignoreCase: true, out object? named) && !char.IsDigit(text[0])
                ? named
                : throw new FormatException($"expected one of {string.Join(", ", Enum.GetNames(type))}");
        if (!type.IsPrimitive && type != typeof(decimal)) return null;
        try
        {
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            throw new FormatException(type == typeof(double) ? "expected a number" : "expected a whole number");
        }
    }
}

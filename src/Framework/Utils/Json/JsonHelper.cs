using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;

namespace GameFramework;

/// <summary>
/// Reads one text into nodes. It forgives much: doubled and trailing commas, names without quotes, anything after the
/// first value. The only escape is a doubled quote, which stands for one quote inside a text.
/// </summary>
public sealed class JsonHelper
{
    private string text = "";
    private int position;

    /// <summary>The character read last; null at the end.</summary>
    private char? current;

    /// <summary>Whether the text ended before everything that it opened was closed.</summary>
    internal bool IsCutShort { get; private set; }

    /// <returns>Null when the text begins with neither an object nor an array.</returns>
    /// <exception cref="FormatException">A number or an array is malformed.</exception>
    public JsonData? GetJsonData(string text)
    {
        (this.text, position, IsCutShort) = (text, 0, false);
        current = ReadNonBlank();
        return current is '{' or '[' ? ParseNested() : null;
    }

    private JsonData ParseNested()
    {
        RuntimeHelpers.EnsureSufficientExecutionStack();
        return current == '{' ? ParseObject() : ParseArray();
    }

    private JsonData ParseObject()
    {
        var node = new JsonData();
        node.SetType(DataType.OBJECT);
        while (current != '}' && position < text.Length)
        {
            if (current != ',')
            {
                string name = ReadKey().Trim();
                if (name.Length == 0) break;
                node.SetValue(name, ParseValue());
            }
            current = ReadNonBlank();
        }
        IsCutShort |= current != '}';
        return node;
    }

    private JsonData ParseArray()
    {
        var items = new List<JsonData>();
        while ((current = ReadNonBlank()) is not (']' or null))
        {
            if (current == '}') throw new FormatException("An object ends here, but an array was begun.");
            if (current is '{' or '[') items.Add(ParseNested());
            else if (current != ',' && ParseScalar() is { } item) items.Add(item);
        }
        IsCutShort |= current == null;
        var node = new JsonData();
        node.SetValue(items);
        return node;
    }

    private JsonData? ParseValue()
    {
        current = ReadNonBlank();
        return current is '{' or '[' ? ParseNested() : ParseScalar();
    }

    private JsonData? ParseScalar()
    {
        if (current == '"') return JsonData.Leaf(ReadQuoted());
        string word = current + ReadBare();
        switch (current)
        {
            case 't' or 'T' or 'f' or 'F':
                return JsonData.Leaf(word.Equals("true", StringComparison.OrdinalIgnoreCase));
            case 'n' or 'N':
                return null;
        }
        if (word is not ("}" or "]")) return JsonData.Leaf(double.Parse(word, NumberStyles.Float, CultureInfo.InvariantCulture));
        position--; // the value is missing: whoever opened the object closes it
        return null;
    }

    private string ReadKey()
    {
        var name = new StringBuilder();
        for (; current is not (':' or '}' or null); current = ReadChar())
            if (current is not ('"' or '{')) name.Append(current);
        return name.ToString();
    }

    private string ReadQuoted()
    {
        var quoted = new StringBuilder();
        while (true)
        {
            char? next = ReadChar();
            if (next == null) IsCutShort = true;
            if (next == null || next == '"' && !IsNext('"')) return quoted.ToString();
            if (next == '"') position++;
            quoted.Append(next);
        }
    }

    private string ReadBare()
    {
        var word = new StringBuilder();
        while (true)
        {
            char? next = ReadChar();
            if (next is '}' or ']') position--;
            if (next is '"' or ',' or '}' or ']' or null) return word.ToString();
            word.Append(next);
        }
    }

    private bool IsNext(char character) => position < text.Length && text[position] == character;

    private char? ReadNonBlank()
    {
        char? next;
        do next = ReadChar();
        while (next == ' ');
        return next;
    }

    private char? ReadChar()
    {
        while (position < text.Length)
            if (text[position++] is var next and not ('\r' or '\n')) return next;
        return null;
    }
}

using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;

namespace GameFramework;

/// <summary>Functions on texts, most of them by regular expressions. "None" is null.</summary>
public static partial class StringTools
{
    /// <summary>The first match, or none.</summary>
    public static string? GetFirstMatch(string? text, string? pattern) =>
        !IsEmpty(text, pattern) && Regex.Match(text!, pattern!) is { Length: > 0 } match ? match.Value : null;

    /// <summary>All matches in their order, or none.</summary>
    public static string[]? GetAllMatchs(string? text, string? pattern) => GetAllMatchs2(text, pattern)?.ToArray();

    /// <inheritdoc cref="GetAllMatchs"/>
    public static List<string>? GetAllMatchs2(string? text, string? pattern) =>
        !IsEmpty(text, pattern) && Regex.Matches(text!, pattern!) is { Count: > 0 } all ? [.. all.Select(static match => match.Value)] : null;

    public static string? Replace(string? text, string? pattern, string? replacement) =>
        IsEmpty(text, pattern) ? null : Regex.Replace(text!, pattern!, replacement ?? "");

    public static string? RemoveReturn(string? text) => Replace(text, "\r\n|\r|\n", "");

    /// <summary>The pieces between the matches.</summary>
    public static string[]? Split(string? text, string? pattern) => IsEmpty(text, pattern) ? null : Regex.Split(text!, pattern!);

    /// <inheritdoc cref="Split"/>
    public static List<string>? Split2(string? text, string? pattern) => Split(text, pattern)?.ToList();

    public static string[]? SplitStr(string? text, char separator) => string.IsNullOrEmpty(text) ? null : text.Split(separator);

    public static string ChangePathFormat(string path) => path.Replace('\\', '/');

    /// <summary>What follows the last point, or none.</summary>
    public static string? GetExName(string text) =>
        text.LastIndexOf('.') is >= 0 and var at && at < text.Length - 1 ? text[(at + 1)..] : null;

    /// <summary>What comes before the last point.</summary>
    public static string RemoveExName(string text) => text.LastIndexOf('.') is > 0 and var at ? text[..at] : text;

    /// <summary>What comes before an occurrence of a character, counted from 0; before the last one when there are not so many.</summary>
    public static string SubstringIndexOf(string text, char character, int n)
    {
        int end = -1;
        for (int next; n >= 0 && (next = text.IndexOf(character, end + 1)) >= 0; n--) end = next;
        return end < 0 ? text : text[..end];
    }

    /// <summary>Whether it is digits, perhaps with a minus before them and a point among or after them.</summary>
    public static bool IsNumber(string text) => Number().IsMatch(text);

    /// <summary>Puts arguments in the place of {0}, {1} and so on. A number that is not below the count of such places stays.</summary>
    public static string Format(string text, params object?[] args)
    {
        int count = Math.Min(Placeholder().Count(text), args.Length);
        return Placeholder().Replace(text, place =>
            int.TryParse(place.ValueSpan[1..^1], out int i) && i < count && place.Length == $"{{{i}}}".Length ? $"{args[i]}" : place.Value);
    }

    /// <summary>Whether version <paramref name="a"/>, such as 1.2.10, is newer than <paramref name="b"/>.</summary>
    public static bool isNeedUpdata(string a, string? b)
    {
        if (string.IsNullOrEmpty(b)) return true;
        int[] mine = Parts(a), other = Parts(b);
        for (int i = 0; i < Math.Max(mine.Length, other.Length); i++)
            if (mine.ElementAtOrDefault(i).CompareTo(other.ElementAtOrDefault(i)) is not 0 and var order) return order > 0;
        return false;

        static int[] Parts(string version) => [.. version.Split('.').Select(int.Parse)];
    }

    /// <summary>The text's UTF-16 units as one number, the first one lowest.</summary>
    public static BigInteger String2Unicode(string text) => new(Encoding.Unicode.GetBytes(text), isUnsigned: true);

    public static int[] String2Unicodes(string text) => [.. text.Select(static unit => (int)unit)];

    private static bool IsEmpty(string? text, string? pattern) => string.IsNullOrEmpty(text) || string.IsNullOrEmpty(pattern);

    [GeneratedRegex(@"^\-?[0-9]+(\.[0-9]*)?\z")]
    private static partial Regex Number();

    [GeneratedRegex(@"\{[0-9]+\}")]
    private static partial Regex Placeholder();
}

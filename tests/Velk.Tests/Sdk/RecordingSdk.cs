using Velk.Sdk;

namespace Velk.Tests.Sdk;

/// <summary>A device that notes every call, and answers what the test tells it to: by method, or by method and first argument.</summary>
public sealed class RecordingSdk : INativeSdk
{
    public Dictionary<string, object?> Answers { get; } = [];

    public List<(string Class, string Method, object?[] Args)> Calls { get; } = [];

    /// <summary>Such as "showToast Hello"; asked for by the beginnings of methods.</summary>
    public IEnumerable<string> Lines(params string[] beginnings) => Calls
        .Where(call => beginnings.Length == 0 || beginnings.Any(call.Method.StartsWith))
        .Select(static call => string.Join(' ', [call.Method, .. call.Args]));

    public object? Call(string className, string method, object?[] args)
    {
        Calls.Add((className, method, args));
        return Answers.GetValueOrDefault($"{method} {args.FirstOrDefault()}", Answers.GetValueOrDefault(method));
    }
}

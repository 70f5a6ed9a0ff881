using System.Runtime.CompilerServices;
using System.Text;
using GameFramework;

namespace Velk.Sdk;

/// <summary>
/// Services that the phone offers. Each is one method of its library, of the same name with a small first letter; the log
/// tells of the call, of its arguments by their names, and of the answer.
/// </summary>
/// <param name="channel">Where the log tells of them.</param>
public abstract class AndroidBridge(LogTAG channel) : ISDK
{
    /// <param name="args">In their order.</param>
    /// <param name="on">The class that has the method; by default the one that has most.</param>
    /// <param name="names">The arguments that the log may show.</param>
    protected void Call(object?[]? args = null, NativeClass? on = null,
        [CallerMemberName] string operation = "", [CallerArgumentExpression(nameof(args))] string names = "")
    {
        string method = MethodOf(operation);
        (on ?? AndroidClass.GameActHelper).CallStatic(method, args ?? []);
        if (IsLogged(operation)) Tell($"调用安卓{method}: {Describe(args, names)}");
    }

    /// <inheritdoc cref="Call"/>
    protected T? Ask<T>(object?[]? args = null, NativeClass? on = null,
        [CallerMemberName] string operation = "", [CallerArgumentExpression(nameof(args))] string names = "")
    {
        string method = MethodOf(operation);
        T? answer = (on ?? AndroidClass.GameActHelper).CallStatic<T>(method, args ?? []);
        if (IsLogged(operation)) Tell($"调用安卓{method}:: {Describe(args, names)} 返回值为：[{answer}]");
        return answer;
    }

    /// <summary>Whether the log tells of an operation at all.</summary>
    protected virtual bool IsTold(string operation) => true;

    private bool IsLogged(string operation) => CLog.IsOn(channel) && IsTold(operation);

    private void Tell(string line) => CLog.Log(channel, Secrets.Mask(line));

    /// <summary>The device's name for an operation.</summary>
    internal static string MethodOf(string operation) =>
        operation == nameof(IsAutomationTestStatic) ? operation : char.ToLowerInvariant(operation[0]) + operation[1..];

    /// <param name="names">As they stand in the code of the caller: "[id, name]".</param>
    private static string Describe(object?[]? args, string names)
    {
        if (args == null) return "";
        var text = new StringBuilder();
        string[] each = names.Trim('[', ']').Split(", ");
        for (int i = 0; i < each.Length; i++) text.Append(each[i]).Append('[').Append(args[i]).Append(']');
        return text.ToString();
    }
}

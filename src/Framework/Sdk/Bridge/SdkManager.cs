using System.Runtime.CompilerServices;
using GameFramework;

namespace Velk.Sdk;

/// <summary>One of the managers that sit together on the SDK's object, where the device's messages arrive.</summary>
public abstract class SdkManager : Behaviour
{
    /// <summary>Takes a message of the device.</summary>
    /// <param name="text">What it carries; most often a JSON object.</param>
    /// <returns>Whether it is one for this manager.</returns>
    protected internal virtual bool Hear(string message, string text) => false;

    /// <summary>Notes an answer in the log, whoever gave it.</summary>
    /// <param name="args">What was asked, as "name[value]".</param>
    /// <returns>The answer.</returns>
    protected static T Told<T>(LogTAG channel, T answer, string args = "", [CallerMemberName] string operation = "")
    {
        if (CLog.IsOn(channel)) CLog.Log(channel, $"调用代理层{AndroidBridge.MethodOf(operation)}:{args} 结果为:[{answer}]");
        return answer;
    }

    /// <summary>Notes a call without an answer in the log.</summary>
    /// <inheritdoc cref="Told{T}"/>
    protected static void Tell(LogTAG channel, string args = "", [CallerMemberName] string operation = "")
    {
        if (CLog.IsOn(channel)) CLog.Log(channel, $"调用代理层{AndroidBridge.MethodOf(operation)}:{args}");
    }
}

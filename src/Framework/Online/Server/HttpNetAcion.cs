using GameFramework;

namespace Velk.Sdk;

/// <summary>Who reads the answers to <see cref="HttpManager.Send"/>, and what each answer of the server does.</summary>
public static partial class HttpNetAcion
{
    private static readonly PerGame<Dictionary<HttpProtocolType, List<Action<string>>>> actions = new(static () => []);

    public static void InitResponseActions()
    {
        foreach (HttpProtocol row in HttpProtocol.All)
            if (row.IsCommon) SetResponseActcion(row.Id, row.Answer);
    }

    public static void ClearResponseActions() => actions.Value.Clear();

    /// <summary>Lets somebody read the answers too, after those who do already.</summary>
    /// <param name="action">Takes the whole answer, also one that tells of an error.</param>
    public static void SetResponseActcion(HttpProtocolType protocol, Action<string> action)
    {
        if (actions.Value.TryGetValue(protocol, out List<Action<string>>? present)) present.Add(action);
        else actions.Value[protocol] = [action];
    }

    public static void RemoveResponseActcion(HttpProtocolType protocol, Action<string> action)
    {
        if (actions.Value.TryGetValue(protocol, out List<Action<string>>? present)) present.RemoveAll(one => one == action);
        else CLog.NetLog("NetHtpp:移除失败，集合为空");
    }

    /// <returns>Null when nobody ever read them.</returns>
    public static IReadOnlyList<Action<string>>? GetResponseActions(HttpProtocolType protocol) => actions.Value.GetValueOrDefault(protocol);
}

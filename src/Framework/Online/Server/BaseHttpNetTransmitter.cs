using GameFramework;

namespace Velk.Sdk;

/// <summary>Sends requests of its own to a server; <see cref="HttpManager.CreateTransmotter"/> makes one.</summary>
public abstract class BaseHttpNetTransmitter : IDisposable
{
    private readonly Dictionary<HttpProtocolType, (string Url, Action<string> Answer)> protocols = [];
    private HttpRoad road = null!;

    public int Id { get; private set; }

    /// <summary>The server's address, without a slash at its end.</summary>
    protected string BaseUrl { get; private set; } = "";

    /// <param name="answer">Takes the whole answer, also one that tells of an error.</param>
    public void AddHttpProtocol(HttpProtocolType protocol, string url, Action<string> answer)
    {
        if (!protocols.TryAdd(protocol, (url, answer))) CLog.NetLog($"[{Id}]添加协议失败，重复的协议ID[{(int)protocol}]");
    }

    /// <returns>The number of the web request; 0 when there is none.</returns>
    public int Send(HttpProtocolType protocol, IRequesData? record = null)
    {
        if (road.IsClosed) CLog.NetLog($"http发射器[{Id}]已经摧毁");
        else if (!protocols.TryGetValue(protocol, out (string Url, Action<string>) known)) CLog.NetLog($"[{Id}]未找到协议号[{(int)protocol}] 的地址URL");
        else if (known.Url == "") CLog.NetLog($"[{Id}]协议号[{(int)protocol}]的地址为空");
        else return road.Send(protocol, known.Url, record);
        return 0;
    }

    /// <summary>Adds what it can ask.</summary>
    public virtual void InitProtocol() { }

    /// <summary>Once a frame.</summary>
    public virtual void Update() { }

    public virtual void Dispose()
    {
        protocols.Clear();
        road.Close();
        GC.SuppressFinalize(this);
    }

    internal void Open(int id, string baseUrl)
    {
        (Id, BaseUrl) = (id, baseUrl);
        road = new($"[{id}]", (protocol, text) => protocols[protocol].Answer(text));
    }
}

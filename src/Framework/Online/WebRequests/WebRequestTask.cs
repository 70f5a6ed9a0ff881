using GameFramework;

namespace Velk.Sdk;

/// <param name="postData">The body; none makes it a GET.</param>
/// <param name="httpHead">The headers that go with it.</param>
public sealed class WebRequestTask(
    int serialId, string address, byte[]? postData, int priority, float timeout, object? userData,
    IReadOnlyDictionary<string, string> httpHead, Action<int, GameFrameworkEventArgs>? resultCallBack)
    : TransferTask(serialId, address, priority, timeout, userData, resultCallBack)
{
    public byte[]? PostData { get; } = postData;

    public IReadOnlyDictionary<string, string> HttpHead { get; } = httpHead;

    public override string Description => Address;
}

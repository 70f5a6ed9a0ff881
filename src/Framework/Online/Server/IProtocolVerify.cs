namespace Velk.Sdk;

/// <summary>Lets requests pass that <see cref="HttpManager.Send"/> would refuse.</summary>
public interface IProtocolVerify
{
    bool VerifyProtocolByRequestData(HttpProtocolType protocol, IRequesData? record);
}

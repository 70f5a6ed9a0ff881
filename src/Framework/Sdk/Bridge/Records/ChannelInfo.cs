namespace Velk.Sdk;

/// <summary>Where this installation came from.</summary>
public sealed class ChannelInfo
{
    public string chnlAzb = "";
    public string chnlAb = "";
    public string chnlFlag = "";
    public string chnlCountry = "";
}

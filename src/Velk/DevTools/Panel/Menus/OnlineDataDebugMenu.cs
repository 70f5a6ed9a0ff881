using Velk.Sdk;

namespace NewVelk;

/// <summary>What is tuned from outside, as it was when the panel came up.</summary>
[DebugClass("在线参数", 100)]
public sealed class OnlineDataDebugMenu : DebugMenu
{
    public override void Init()
    {
        string parameters = Secrets.Mask(AppInfoManager.Instance.GetAllOnlineConfigParamsStatic() ?? "");
        foreach (string pair in parameters.Replace(", ", "|").Split('|'))
            if (pair.Split('=') is [string key, string value] && !pair.AsSpan().ContainsAny('{', '}')) Labels.Add($"{key}:[{value}]");
    }
}

using Engine.UI;

namespace Velk.Sdk;

/// <summary>Tells which services of the device are switched on, and ties buttons to them.</summary>
public static class SDKExtension
{
    /// <param name="isRefresh">Whether the device is asked again; else its last answer holds.</param>
    public static bool IsOpen(SDKOpenFunction function, bool isRefresh) =>
        ORVSDKManager.Instance.GetSDKOpenFunctionState(function, isRefresh);

    /// <summary>Shows the buttons while the service is switched on, and lets a click do what belongs to it.</summary>
    public static void BindFunctionBtn(SDKOpenFunction function, params Button[] buttons) =>
        ORVSDKManager.Instance.BindFunctionBtn(function, buttons);

    /// <param name="args">Make no difference.</param>
    /// <inheritdoc cref="BindFunctionBtn(SDKOpenFunction, Button[])"/>
    public static void BindFunctionBtn(SDKOpenFunction function, Button button, object[] args) => BindFunctionBtn(function, button);
}

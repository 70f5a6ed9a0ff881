using Velk.Sdk;

namespace NewVelk;

/// <summary>Begins tests by an agent that presses the widgets itself, on devices that ask for it.</summary>
public static class AutomationAgentInit
{
    /// <summary>To be called once the first scene is there.</summary>
    public static void Initialize()
    {
        if (SDKToolManager.Instance.IsAutomationTestStatic())
            Log.Warning("The device asks for an automatic test, and no agent for one is installed.");
    }
}

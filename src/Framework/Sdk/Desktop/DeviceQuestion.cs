namespace Velk.Sdk;

/// <summary>What the device asks the player; its words stand in the template of the same name.</summary>
public enum DeviceQuestion
{
    /// <summary>Whether he wants to leave the game.</summary>
    Exit,

    /// <summary>Whether what he played as a guest goes to the account to which he logs in.</summary>
    KeepProgress,
}

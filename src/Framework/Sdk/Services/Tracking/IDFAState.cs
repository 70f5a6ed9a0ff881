namespace Velk.Sdk;

/// <summary>How far the player is with the reward for letting himself be recognised by advertisers.</summary>
public enum IDFAState
{
    /// <summary>The device has nothing to recognise him by: there is no reward.</summary>
    NoIDFA,

    /// <summary>He does not allow it.</summary>
    NoOpenIDFA,

    /// <summary>He allows it; the reward waits.</summary>
    NoReceiveAward,

    ReceiveAward,
}

namespace NewVelk;

/// <summary>The button that opens the developers' tools; there are none yet.</summary>
public static class DebugUIShowControl
{
    /// <summary>Places the button, once.</summary>
    public static void Init() { }
}

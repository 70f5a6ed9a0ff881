namespace GameFramework;

/// <summary>Hands touches and keys to whoever listens; nobody does yet.</summary>
public sealed class InputManager
{
    /// <summary>Drops every listener.</summary>
    public static void Shutdown() { }
}

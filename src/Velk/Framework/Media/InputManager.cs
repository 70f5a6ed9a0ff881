namespace GameFramework;

/// <summary>Hands touches and keys to whoever listens; nobody does yet.</summary>
public sealed class InputManager
{
    private static readonly PerGame<InputManager> instance = new(static () => new());

    public static InputManager Instance => instance.Value;

    /// <summary>Drops every listener.</summary>
    public static void Shutdown() { }
}

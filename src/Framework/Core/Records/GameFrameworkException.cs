namespace GameFramework;

/// <summary>A mistake in how the framework is used.</summary>
public class GameFrameworkException : Exception
{
    public GameFrameworkException() { }

    public GameFrameworkException(string message) : base(message) { }

    public GameFrameworkException(string message, Exception inner) : base(message, inner) { }
}

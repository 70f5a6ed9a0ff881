namespace Engine.Desktop;

/// <summary>The program cannot start here. The message is for the player: what is missing, and what to do about it.</summary>
public sealed class StartException(string message, Exception? cause = null) : Exception(message, cause);

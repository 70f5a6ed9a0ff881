namespace Engine.Desktop;

/// <summary>The game cannot be shown here. The message is for the player: what is missing, and what to do about it.</summary>
public sealed class DisplayException(string message) : Exception(message);

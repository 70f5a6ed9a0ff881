namespace Velk.Sdk;

/// <summary>The server answered something that is no answer to what was asked; it counts as a failed request.</summary>
public sealed class UnreadableReplyException(string message, Exception? inner = null) : Exception(message, inner);

namespace GameFramework;

/// <inheritdoc/>
public sealed class LangServerConfig : LangServerRow<string>;

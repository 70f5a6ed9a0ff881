namespace GameFramework;

/// <inheritdoc/>
public sealed class LangImageServerConfig : LangServerRow<string[]>;

namespace GameFramework;

/// <summary>A bundle as it was built.</summary>
/// <param name="Path">Its file.</param>
public readonly record struct BuiltBundle(string Name, string Path);

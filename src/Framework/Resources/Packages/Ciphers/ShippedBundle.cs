namespace GameFramework;

/// <summary>What is shipped in place of a bundle, and how the game gets the bundle back.</summary>
public readonly record struct ShippedBundle(BundleLoadMethod Method, byte[] Data);

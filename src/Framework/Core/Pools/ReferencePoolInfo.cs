namespace GameFramework;

/// <summary>How the pool of one class is used.</summary>
/// <param name="Type">The class.</param>
/// <param name="UnusedReferenceCount">Free objects.</param>
/// <param name="UsingReferenceCount">Objects handed out and not yet given back.</param>
/// <param name="AcquireReferenceCount">How often one was asked for.</param>
/// <param name="ReleaseReferenceCount">How often one was given back.</param>
/// <param name="AddReferenceCount">Objects made.</param>
/// <param name="RemoveReferenceCount">Free objects dropped.</param>
public readonly record struct ReferencePoolInfo(
    Type Type, int UnusedReferenceCount, int UsingReferenceCount, int AcquireReferenceCount, int ReleaseReferenceCount,
    int AddReferenceCount, int RemoveReferenceCount);

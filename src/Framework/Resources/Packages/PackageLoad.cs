namespace GameFramework;

/// <summary>A load from an asset package. Wait for it, or give a callback along; it always ends, with a result or with an error.</summary>
public abstract class PackageLoad : Operation
{
    /// <summary>The bundle that it holds until <see cref="Release"/>.</summary>
    private string? bundle;

    /// <summary>Why there is no result; empty when there is one.</summary>
    public string Error { get; private set; } = "";

    public bool HasFailed => Error != "";

    /// <summary>Gives back what was loaded. What is shown already stays; whoever asks again loads it anew.</summary>
    public void Release()
    {
        if (bundle != null) BundleManager.UnloadAssetBundle(bundle);
        bundle = null;
    }

    /// <param name="held">The bundle to give back; null for what keeps its own for as long as it needs them.</param>
    internal void Succeed(string? held = null)
    {
        bundle = held;
        Finish();
    }

    internal void Fail(string error)
    {
        Error = error;
        CLog.Error(error);
        Finish();
    }
}

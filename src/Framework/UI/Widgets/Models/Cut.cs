namespace GameFramework;

/// <summary>Switches its object off at the start, until somebody switches it on.</summary>
public sealed class Cut : Behaviour
{
    protected override void OnWake() => Object.Active = false;
}

namespace GameFramework;

/// <summary>Lets its object outlive the scene.</summary>
public sealed class DonotDes : Behaviour
{
    protected override void OnStart() => Object.Persist();
}

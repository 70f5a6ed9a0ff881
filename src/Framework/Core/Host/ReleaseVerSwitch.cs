namespace GameFramework;

/// <summary>Shows its object to testers only.</summary>
public sealed class ReleaseVerSwitch : Behaviour
{
    protected override void OnStart() => Object.Active = !GlobalData.IsReleaseVersion;
}

namespace NewVelk;

public sealed class PathInformationWindow : FactsWindow
{
    protected override void DrawScrollableContent() => Facts("Path Information",
        ("Data Path", AppContext.BaseDirectory),
        ("Persistent Data Path", GameHost.Current.DataFolder),
        ("Streaming Assets Path", GameHost.Current.Settings.ContentFolder),
        ("Temporary Cache Path", Path.GetTempPath()),
        ("Console Log Path", ""));
}

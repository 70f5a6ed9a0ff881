namespace NewVelk;

public sealed class WebPlayerInformationWindow : FactsWindow
{
    protected override void DrawScrollableContent() => Facts("Web Player Information", ("Absolute URL", ""));
}

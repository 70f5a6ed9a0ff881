namespace Velk.Sdk;

public sealed class game_complete : NewReportJsonPropertiesBase
{
    public int? mode_level { get; set; }
}

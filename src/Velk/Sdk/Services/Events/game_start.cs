namespace Velk.Sdk;

public sealed class game_start : NewReportJsonPropertiesBase
{
    public int? mode_level { get; set; }
}

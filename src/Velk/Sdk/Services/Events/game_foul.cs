namespace Velk.Sdk;

public sealed class game_foul : NewReportJsonPropertiesBase
{
    public int? mode_level { get; set; }
    public int? mode_level_error { get; set; }
}

namespace Velk.Sdk;

public sealed class game_fail : NewReportJsonPropertiesBase
{
    public int? mode_level { get; set; }
}

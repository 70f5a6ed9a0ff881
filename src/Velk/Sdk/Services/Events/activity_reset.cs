namespace Velk.Sdk;

public sealed class activity_reset : NewReportJsonPropertiesBase
{
    public string activity_name { get; set; } = "";
}

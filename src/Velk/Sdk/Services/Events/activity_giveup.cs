namespace Velk.Sdk;

public sealed class activity_giveup : NewReportJsonPropertiesBase
{
    public string activity_name { get; set; } = "";
}

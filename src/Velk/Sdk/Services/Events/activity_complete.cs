namespace Velk.Sdk;

public sealed class activity_complete : NewReportJsonPropertiesBase
{
    public string activity_name { get; set; } = "";
    public string activity_param { get; set; } = "";
}

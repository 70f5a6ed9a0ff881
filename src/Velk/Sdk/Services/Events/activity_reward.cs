namespace Velk.Sdk;

public sealed class activity_reward : NewReportJsonPropertiesBase
{
    public string activity_name { get; set; } = "";
}

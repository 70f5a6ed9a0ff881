namespace GameFramework;

/// <summary>The service that answers questions. A game that uses it names all three.</summary>
public sealed class AIChatSettings
{
    public string Host = "";
    public string Deployment = "";

    /// <summary>A secret: it goes into a header and nowhere else.</summary>
    public string ApiKey = "";

    public string Url => $"https://{Host}/openai/deployments/{Deployment}/chat/completions?api-version=2023-03-15-preview";
}

namespace Velk.Sdk;

/// <summary>Whether words may be shown to others.</summary>
public sealed class CheckSensitiveReult
{
    public bool IsOk;
}

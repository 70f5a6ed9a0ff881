namespace Velk.Sdk;

/// <summary>An occasion on which players get codes for presents.</summary>
public sealed class CDKActivity
{
    public int id;
    public string name = "";
}

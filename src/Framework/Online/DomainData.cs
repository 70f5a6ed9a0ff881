namespace Velk.Sdk;

/// <summary>The table of test addresses.</summary>
public sealed class DomainData
{
    public List<DomainConfig> Datas = [];

    /// <summary>The address of a service; the last fitting row counts. Empty when there is none, and always for <see cref="DType.RD"/>.</summary>
    public string GetValue(string group, DType kind, string name)
    {
        string value = "";
        foreach (DomainConfig row in Datas)
            if (row.GN == group && row.BN == name)
                value = kind switch { DType.TD => row.TD, DType.RTD => row.RD, _ => value };
        return value;
    }
}

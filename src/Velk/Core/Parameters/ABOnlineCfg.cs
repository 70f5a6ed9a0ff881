namespace PvnModuleABOnline;

/// <summary>One default of an online parameter, and for whom it is. An empty list means everybody.</summary>
public sealed class ABOnlineCfg
{
    public string ID = "";
    public string Name = "";
    public string Value = "";

    /// <summary>Numbers of channels.</summary>
    public string[] Channel_id = [];

    public int[] Language = [];
    public int[] Local_country = [];
}

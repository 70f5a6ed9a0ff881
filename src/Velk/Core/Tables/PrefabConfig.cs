using GameFramework;

namespace NewVelk;

/// <summary>Row of a table: a template that is loaded ahead.</summary>
public sealed class PrefabConfig : BaseConfig
{
    public int ID;
    public string PrefabName = "";
    public string PathName = "";
    public int LoadType;

    public override object UniqueID => ID;
}

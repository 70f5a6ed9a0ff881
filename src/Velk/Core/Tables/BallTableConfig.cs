using GameFramework;

namespace NewVelk;

/// <summary>Row of a table: a table: its place, its picture, and where balls may lie on it.</summary>
public sealed class BallTableConfig : BaseConfig
{
    public string id = "";
    public string tablePos = "";
    public string tableScale = "";
    public string TextureName = "";
    public string AtlasName = "";
    public string TtePos = "";
    public string TteRot = "";
    public string TteScale = "";
    public string tablepath = "";
    public string BallsPos = "";

    public override object UniqueID => id;
}

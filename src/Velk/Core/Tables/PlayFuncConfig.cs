using GameFramework;

namespace NewVelk;

/// <summary>Row of a table: the parameters of a play function.</summary>
public sealed class PlayFuncConfig : BaseConfig
{
    public int id;
    public string[] paramaArray = [];

    public override object UniqueID => id;
}

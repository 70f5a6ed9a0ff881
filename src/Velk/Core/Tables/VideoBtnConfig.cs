using GameFramework;

namespace NewVelk;

/// <summary>Row of a table: a button that a video pays for.</summary>
public sealed class VideoBtnConfig : BaseConfig
{
    public int id;
    public int VideFlag;
    public int showType;
    public int AudioId;
    public string ReportLable = "";

    public override object UniqueID => id;
}

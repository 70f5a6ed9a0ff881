namespace GameFramework;

/// <summary>Row of a table: a button that plays a rewarded video.</summary>
public sealed class VideoBtnData : BaseConfig
{
    public int id;
    public VideFlag VideFlag;
    public BtnShowType showType;

    /// <summary>The sound of a click; -1 for none.</summary>
    public int AudioId;

    public string Video_param1 = "";
    public string Video_param2 = "";

    /// <summary>What reports call a video that was watched.</summary>
    public string ReportLable = "";

    public override object UniqueID => id;
}

using GameFramework;

namespace NewVelk;

/// <summary>Row of a table: a text in all languages.</summary>
public sealed class LanguageConfig : BaseConfig
{
    public string id = "";
    public string zh_cn = "";
    public string zh_tw = "";
    public string en = "";
    public string ja = "";
    public string ko = "";
    public string fr = "";
    public string ge = "";
    public string po = "";
    public string ru = "";
    public string sp = "";
    public string It = "";
    public string Ma = "";
    public string Vi = "";

    public override object UniqueID => id;
}

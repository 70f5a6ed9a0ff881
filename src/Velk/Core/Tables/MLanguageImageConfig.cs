using GameFramework;

namespace NewVelk;

/// <summary>Row of a table: a picture for each language.</summary>
public sealed class MLanguageImageConfig : BaseConfig
{
    public string id = "";
    public string[] zh_cn = [];
    public string[] zh_tw = [];
    public string[] en = [];
    public string[] ja = [];
    public string[] ko = [];
    public string[] fr = [];
    public string[] ge = [];
    public string[] it = [];
    public string[] ma = [];
    public string[] po = [];
    public string[] sp = [];
    public string[] ru = [];
    public string[] Vi = [];

    public override object UniqueID => id;
}

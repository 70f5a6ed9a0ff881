namespace GameFramework;

/// <summary>Row of a table that has one value for each language.</summary>
/// <param name="absent">What stands in a column that the table leaves out.</param>
public abstract class LangRow<T>(T absent) : BaseConfig
{
    public string id = "";
    public T zh_cn = absent;
    public T zh_tw = absent;
    public T en = absent;
    public T ja = absent;
    public T ko = absent;
    public T ru = absent;
    public T sp = absent;
    public T fr = absent;
    public T po = absent;
    public T ge = absent;
    public T ar = absent;
    public T It = absent;
    public T Ma = absent;
    public T Vi = absent;
    public T In = absent;
    public T Th = absent;
    public T PL = absent;
    public T Tr = absent;
    public T Sv = absent;
    public T Ro = absent;
    public T Nl = absent;
    public T Nb = absent;
    public T Fi = absent;
    public T Hu = absent;
    public T Cs = absent;

    public override object UniqueID => id;

    /// <summary>The value for a language; the default when there is no such language.</summary>
    public T? Of(ELangType lang) => lang switch
    {
        ELangType.ZH_CN => zh_cn,
        ELangType.ZH_TW => zh_tw,
        ELangType.EN => en,
        ELangType.JA => ja,
        ELangType.KO => ko,
        ELangType.RU => ru,
        ELangType.SP => sp,
        ELangType.Fr => fr,
        ELangType.Po => po,
        ELangType.Ge => ge,
        ELangType.AR => ar,
        ELangType.It => It,
        ELangType.Ma => Ma,
        ELangType.Vi => Vi,
        ELangType.In => In,
        ELangType.Th => Th,
        ELangType.PL => PL,
        ELangType.Tr => Tr,
        ELangType.Sv => Sv,
        ELangType.Ro => Ro,
        ELangType.Nl => Nl,
        ELangType.Nb => Nb,
        ELangType.Fi => Fi,
        ELangType.Hu => Hu,
        ELangType.Cs => Cs,
        _ => default,
    };
}

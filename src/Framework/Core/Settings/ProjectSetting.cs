namespace GameFramework;

/// <summary>The languages that a build ships with, read from "ProjectSetting.json".</summary>
public sealed class ProjectSetting
{
    private const int LastDefault = (int)ELangType.In;
    private const int AllOldLanguages = (1 << (int)ELangType.Th) - 1;

    public int langLibrary;
    public int defaultLang;

    public LocalELangLibrary LangLibrary { get; private set; }

    public ELangType DefaultLang { get; private set; }

    /// <summary>Takes the two numbers over as languages, if they are some.</summary>
    public bool VerifyLangValue()
    {
        if (defaultLang is < 0 or > LastDefault)
        {
            CLog.Log("DefaultLang格式错误");
            return false;
        }
        if (langLibrary is 0 or < -1 or >= AllOldLanguages)
        {
            CLog.Log("LangLibrary格式错误" + langLibrary);
            return false;
        }
        (DefaultLang, LangLibrary) = ((ELangType)defaultLang, (LocalELangLibrary)langLibrary);
        return true;
    }
}

namespace GameFramework;

/// <summary>The key of a text, as tables hold it.</summary>
public sealed class Lang
{
    public string key = "";

    public Lang() { }

    public Lang(string key) => this.key = key;

    /// <summary>The text in the player's language.</summary>
    public string Value => GameFrameEntry.GetModule<LangModule>().Get(key);

    public string GetValue(ELangType lang) => GameFrameEntry.GetModule<LangModule>().Get(key, lang);
}

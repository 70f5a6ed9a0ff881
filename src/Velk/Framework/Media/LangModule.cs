namespace GameFramework;

/// <summary>The game's texts in the player's language; so far every text is its key.</summary>
public sealed class LangModule : GameFrameModule
{
    public override int Priority => ModulePriority.LangModule;

    /// <param name="library">The languages that the build carries.</param>
    /// <param name="defaultLang">The one for players whose own is not among them.</param>
    public void SetLocalLangLibrary(LocalELangLibrary library, ELangType defaultLang = ELangType.ZH_CN) =>
        (GlobalData.localELangLibrary, GlobalData.appDefaultLangType) = (library, defaultLang);

    public string Get(string key) => key;

    public override void OnInit(object[] args) => InitDone();

    public override void OnStart() { }

    public override void OnUpdate(float elapse, float realElapse) { }

    public override void OnShutdown() => isInit = false;
}

namespace GameFramework;

/// <summary>A text of the framework: those are there before the game's tables.</summary>
/// <inheritdoc/>
public sealed class GFUILangText : LangWidget
{
    protected override string Find(string key) => GameFrameWorkLang.Get(key);
}

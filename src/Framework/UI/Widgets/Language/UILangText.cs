namespace GameFramework;

/// <summary>A text of the game.</summary>
/// <inheritdoc/>
public sealed class UILangText : LangWidget
{
    protected override string Find(string key) => GameFrameEntry.GetModule<LangModule>().Get(key);
}

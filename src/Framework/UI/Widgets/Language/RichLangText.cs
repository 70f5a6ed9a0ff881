using Engine.UI;

namespace GameFramework;

/// <summary>A text of the game in which parts have colours, sizes or weights of their own.</summary>
/// <inheritdoc/>
public sealed class RichLangText : LangWidget
{
    protected override string Find(string key) => GameFrameEntry.GetModule<LangModule>().Get(key);

    protected override void OnWake()
    {
        if (Get<Label>() is { } label) label.IsRich = true;
        base.OnWake();
    }
}

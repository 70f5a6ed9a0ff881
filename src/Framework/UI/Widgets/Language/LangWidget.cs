using Engine.Templates;
using Engine.UI;

namespace GameFramework;

/// <summary>
/// Fills the label on its object with a text in the player's language: when it wakes, when its key changes, and whenever
/// the language does. Switched off, it leaves the label alone.
/// </summary>
public abstract class LangWidget : Component, IUILang
{
    private Label? target;

    [TextKey]
    public string Key
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (target != null) Refresh();
        }
    } = "";

    [NotCopied]
    public string Value
    {
        get => target?.Text ?? "";
        set
        {
            target ??= Get<Label>();
            if (target != null) target.Text = value;
        }
    }

    public void Refresh()
    {
        if (Enabled) Value = Find(Key);
    }

    /// <summary>The text of a key.</summary>
    protected abstract string Find(string key);

    protected override void OnWake() => Refresh();
}

using Engine.Text;
using Engine.UI;

namespace GameFramework;

/// <summary>
/// A label that takes its text and its font from the player's language; a <see cref="LangTextInfo"/> beside it says which.
/// To fit its rectangle it tries sizes from the largest down, by twos where the range is wide.
/// </summary>
public sealed class LangText : Label, IUILang
{
    private const int WideRange = 20;

    private readonly TextLayout tried = new();
    private TextRequest fittedFor;
    private LangTextInfo? info;

    public LangTextInfo langTextInfo => info ??= Need<LangTextInfo>();

    [NotCopied]
    public string Key
    {
        get => langTextInfo.key;
        set
        {
            if (langTextInfo.key == value) return;
            langTextInfo.key = value;
            ApplyText();
        }
    }

    [NotCopied]
    public string Value
    {
        get => Text;
        set => Text = value;
    }

    /// <summary>How many lines the text took when it was last set.</summary>
    public int VisibleLines => Composed.Lines.Count;

    private static LangModule Language => GameFrameEntry.GetModule<LangModule>();

    public void Refresh()
    {
        if (!this.Exists() || Get<LangTextInfo>() is not { } what) return;
        if (!what.isLockFont) LangFontMgr.I.GetFontByLangType(found => Font = found ?? Font);
        ApplyText();
    }

    /// <summary>Shows the text of another key for now. Values that were given before stay, and are back with the next language.</summary>
    public void SetText(string key)
    {
        langTextInfo.key = key;
        ApplyKey();
    }

    /// <summary>Shows the text of a key with values in it.</summary>
    public void SetFormatText(string key, params object?[] args)
    {
        (langTextInfo.key, langTextInfo.args) = (key, args);
        ApplyText();
    }

    protected override void OnWake()
    {
        base.OnWake();
        Refresh();
    }

    protected override void Compose(TextLayout layout)
    {
        TextRequest request = Request(Layout.Size, Size);
        if (Fits)
        {
            request.Size = fittedFor.Size;
            if (request != fittedFor && !Fit(ref request)) return;
            fittedFor = request;
        }
        Game.Settings.Typesetter.Set(request, layout);
    }

    /// <summary>Finds the first size at which every character has room, or else the smallest.</summary>
    /// <returns>False when not even a line of the smallest size has room; the text stays as it was then.</returns>
    private bool Fit(ref TextRequest request)
    {
        int smallest = (int)SmallestSize, largest = Math.Min((int)LargestSize, (int)request.Room.Y);
        int step = largest - smallest >= WideRange ? 2 : 1;
        for (int size = largest; size >= smallest; size -= step)
        {
            request.Size = size;
            Game.Settings.Typesetter.Measure(request with { IsCut = true }, tried);
            if (tried.VisibleCharacters == request.Text.Length) break;
        }
        return largest >= smallest;
    }

    private void ApplyText()
    {
        if (langTextInfo is not { isLockText: false, args: var args }) return;
        if (args == null) ApplyKey();
        else Text = Language.GetFormat(Key, args);
    }

    private void ApplyKey()
    {
        if (langTextInfo is { isLockText: false, key: { Length: > 0 } key }) Text = Language.Get(key);
    }
}

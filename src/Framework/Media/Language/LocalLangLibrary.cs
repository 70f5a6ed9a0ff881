namespace GameFramework;

/// <summary>A developer's help: writes in every frame whether English is among some languages.</summary>
public sealed class LocalLangLibrary : Behaviour
{
    public LocalELangLibrary localLibrary { get; set; } = LocalELangLibrary.ZH_CN;

    protected override void OnFrame() => Log.Info($"{localLibrary.HasFlag(LocalELangLibrary.EN)}");
}

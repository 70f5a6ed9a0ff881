using System.Collections;
using GameFramework;

namespace NewVelk.PlayFunc;

/// <summary>
/// Rails lie on the table, in which balls run without friction. Each entry of the level's values is one rail, such as
/// "0.5,0,-1|0,90,0|Scene/GuideRail": its place, its turn and its template.
/// </summary>
public sealed class GuideRailStragegy : PlayFuncBase, IPlayFuncStrategy
{
    private const float RailHeight = -0.876f;

    private CancellationTokenSource stopLoading = new();

    public PlayFuncBase? playFuncLogic { get; set; }

    public PlayFuncConfig? config { get; set; }

    public void Init()
    {
        Dispose();
        (playFuncLogic, stopLoading) = (this, new());
        LoadControl table = LoadControl.instance!;
        table.StartRoutine(LoadGuideRails(config?.paramaArray ?? [], table.CurTablePos, stopLoading.Token));
    }

    public void UpData() { }

    /// <summary>Lays no more rails; those that lie go with the table.</summary>
    public void Dispose() => stopLoading.Cancel();

    private static IEnumerator LoadGuideRails(string[] entries, Vector3 table, CancellationToken isStopped)
    {
        foreach (string entry in entries)
        {
            if (entry.Split('|') is not [var place, var turn, var template])
                throw new FormatException($"'{entry}' is no rail: it takes a place, a turn and a template, with '|' between them.");
            ResourcesInfo? loaded = null;
            ResLoadHelper.LoadPrefab(template, info => loaded = info);
            while (loaded == null) yield return null;
            if (isStopped.IsCancellationRequested) yield break;
            Vector3 position = (table + LayoutText.Position(place)) with { Y = RailHeight };
            loaded.Instantiate(position, Angles.Turn(LayoutText.Position(turn)));
        }
    }
}

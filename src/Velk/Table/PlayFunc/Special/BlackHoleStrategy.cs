using System.Globalization;
using Engine.Physics;
using GameFramework;

namespace NewVelk.PlayFunc;

/// <summary>
/// Black holes glide to and fro over the table. They swallow the cue ball as a pocket does; other balls roll across. Each entry
/// of the level's values is one hole, such as "1,0,2,3000|-1,0,2": from where, the milliseconds of one way, and to where.
/// </summary>
public sealed class BlackHoleStrategy : PlayFuncBase, IPlayFuncStrategy
{
    private const string Hole = "effect/ui/Tarvolin_Effect_heidong.prefab";

    /// <summary>The pocket number of every black hole.</summary>
    private const int HoleNumber = -1;

    /// <summary>A hole never takes less time for one way.</summary>
    private const int ShortestLeg = 1;

    public PlayFuncBase? playFuncLogic { get; set; }

    public PlayFuncConfig? config { get; set; }

    public void Init()
    {
        playFuncLogic = this;
        LoadControl table = LoadControl.instance!;
        foreach (string entry in config?.paramaArray ?? [])
            ResLoadHelper.LoadAsset(Hole, info =>
            {
                if (table.Exists()) AddBlackHole(info, entry, table.CurTablePos);
            });
    }

    public void UpData() { }

    /// <summary>The holes go with the table.</summary>
    public void Dispose() { }

    public override void ScoreWay(
        CollisionMono pocket, Collider ballCollider, int ballLayer, PropType propType, Transform pocketTransform, Action<PropType> setProp)
    {
        if (!ballCollider.Exists()) return;
        if (pocket.KuDaiNum != HoleNumber || ballCollider.Object.Get<BallComponent>() is { BallNum: 0 })
            base.ScoreWay(pocket, ballCollider, ballLayer, propType, pocketTransform, setProp);
    }

    private static void AddBlackHole(ResourcesInfo info, string entry, Vector3 table)
    {
        if (entry.Split('|') is not [var first, var last] || first.Split(',') is not [_, _, _, var time])
            throw new FormatException($"'{entry}' is no black hole: it takes a place, milliseconds, '|' and another place.");
        Vector3 start = OnTable(first), end = OnTable(last);
        int seconds = Math.Max(ShortestLeg, int.Parse(time, CultureInfo.InvariantCulture) / 1000);
        if (info.Instantiate(start, Quaternion.Identity) is not { } hole) return;
        hole.Need<CollisionMono>().KuDaiNum = HoleNumber;
        hole.Transform.MoveTo(end, seconds).SetEase(Ease.Linear).SetLoops(-1, yoyo: true);

        Vector3 OnTable(string place) => table + LayoutText.Position(place) with { Y = 0 };
    }
}

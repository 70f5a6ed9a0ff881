using System.Collections;
using Engine.Templates;
using GameFramework;

namespace NewVelk;

// Rewards that scatter and then fly to their counter.
public sealed partial class ToolControl
{
    private const int MostItems = 10;
    private const float Degree = 0.017f;

    private readonly Dictionary<RewardType, Queue<SceneObject>> FlyItemPool = [];

    public Template? GoldFlyItem { get; set; }
    public Template? FlowerFlyItem { get; set; }
    public Template? PowerFlyItem { get; set; }

    private static Transform FlyItemRoot => GameModule.UI.UIRoot.Children[0];

    /// <summary>Lets some items fly, and the target bounce at each. Nothing can be touched until all have arrived.</summary>
    /// <param name="node">Makes no difference.</param>
    public void FlyReward(int count, Transform? node, Vector2 start, Transform target, RewardType type, Action? onArrived)
    {
        ShowMask(MaskType.Transparent, closeLater: false);
        UpdateManager.Instance.StartRoutine(Fly());

        IEnumerator Fly()
        {
            int flying = Math.Clamp(count, 0, MostItems), left = flying;
            if (left == 0) Finish();
            for (int i = 0; i < flying; i++)
            {
                if (GetFlyItem(type, target) is { } item)
                {
                    item.Transform.Position = new(start, 0);
                    item.Transform.MoveTo(new(RandomScatterPoint(start), 0), 0.8f).SetEase(Ease.OutCirc).OnDone(() =>
                        item.Transform.MoveTo(target.Position, 1).SetEase(Ease.InCirc).OnDone(() => Arrive(item)));
                }
                else if (--left == 0) Finish();
                yield return Wait.Seconds(0.05f);
            }

            void Arrive(SceneObject item)
            {
                RecycleFlyItem(type, item);
                target.ScaleTo(new Vector3(1.2f, 1.2f, 1), 0.2f).OnDone(() => target.ScaleTo(1, 0.2f));
                if (--left == 0) Finish();
            }
        }

        void Finish()
        {
            CloseMask();
            onArrived?.Invoke();
        }
    }

    /// <summary>An item of a kind, parked or new; null when the kind has no template.</summary>
    public SceneObject? GetFlyItem(RewardType type, Transform parent)
    {
        Template? template = type switch
        {
            RewardType.Gold => GoldFlyItem,
            RewardType.Flower => FlowerFlyItem,
            RewardType.Power => PowerFlyItem,
            _ => null,
        };
        bool isParked = ParkedItems(type).TryDequeue(out SceneObject? item);
        if (!isParked) item = template?.Build(parent);
        if (item == null) return null;
        item.Transform.SetParent(parent);
        item.Transform.LocalScale = Vector3.One;
        item.Active = true;
        return item;
    }

    /// <summary>Parks an item for the next time.</summary>
    public void RecycleFlyItem(RewardType type, SceneObject item)
    {
        item.Transform.SetParent(FlyItemRoot);
        item.Active = false;
        ParkedItems(type).Enqueue(item);
    }

    public Vector2 RandomScatterPoint(Vector2 from)
    {
        float angle = RandomHelper.Random(0, 360) * Degree, way = RandomHelper.Random(10, 20) / 10f;
        return from + way * new Vector2(MathF.Cos(angle), MathF.Sin(angle));
    }

    private Queue<SceneObject> ParkedItems(RewardType type)
    {
        if (!FlyItemPool.TryGetValue(type, out Queue<SceneObject>? parked)) FlyItemPool[type] = parked = new();
        return parked;
    }
}

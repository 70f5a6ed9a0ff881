using Engine.Physics;
using Engine.Templates;
using GameFramework;

namespace NewVelk;

/// <summary>
/// Holds the templates of balls, tables and cues, and hands out objects made from them by name. What a table no longer
/// needs is parked and handed out again, the longest parked first; eat-ball levels begin with new objects.
/// </summary>
public sealed class AssetControl : ControlBase<AssetControl>
{
    /// <summary>Groups of templates, for <see cref="LoadAsset"/>: those for the level map, and the balls of eat-ball.</summary>
    public const int ForMap = 2, ForEatBall = 3;

    private const int AtStart = 1;

    private readonly Dictionary<string, Template> prefabCache = [];
    private readonly Dictionary<string, Queue<SceneObject>> recycleQueues = [];
    private Transform? recycleRoot;
    private int mapLoadsLeft;
    private bool isMapLoaded, eatBallLoaded;

    private static IEnumerable<PrefabConfig> Rows => ConfigMgr.Instance.dicPrefab.Values;

    public override void OnInit() => LoadNormal();

    public override void OnDispose()
    {
        prefabCache.Clear();
        recycleQueues.Clear();
        base.OnDispose();
    }

    /// <summary>Loads what every table needs.</summary>
    public void LoadNormal()
    {
        CLog.Log(ConstData.GameMode);
        LoadAsset(AtStart);
        if (IfEdit.Edit(IfEdit.EditScene.EatBall)) LoadAsset(ForEatBall);
    }

    /// <summary>Loads a group of templates. The first screen waits for the map's group, whatever comes of it.</summary>
    /// <param name="loadType">The group's number in the table.</param>
    public void LoadAsset(int loadType)
    {
        if (loadType == ForEatBall && eatBallLoaded) return;
        eatBallLoaded |= loadType == ForEatBall;
        PrefabConfig[] rows = [.. Rows.Where(row => row.LoadType == loadType)];
        if (loadType == ForMap) mapLoadsLeft = rows.Length;
        foreach (PrefabConfig row in rows)
            ResLoadHelper.LoadPrefab($"{row.PathName}/{row.PrefabName}", OnPrefabLoaded, row.PrefabName, loadType);
        if (loadType == ForMap && rows.Length == 0) FinishMap();
    }

    /// <summary>An object by the name of its template, switched on.</summary>
    /// <param name="position">Where it goes in the world. (1, 1, 1) leaves a new one below a parent where its template puts it.</param>
    /// <returns>Null when there is no such template.</returns>
    public SceneObject? LoadPrefab(string name, Vector3 position, Transform? parent)
    {
        if (Reuse(name, position, parent) is { } parked) return parked;
        if (Create(name, position, parent) is not { } thing) return null;
        thing.Name = name;
        thing.Active = true;
        return thing;
    }

    /// <summary>Takes an object back under the name by which it will be asked for.</summary>
    public void RecyclePrefab(SceneObject thing, string name)
    {
        if (ConstData.GameMode == GameMode.EatBall)
        {
            thing.Destroy();
            return;
        }
        if (thing.Get<Body>() is { } body)
        {
            (body.Velocity, body.AngularVelocity) = (Vector3.Zero, Vector3.Zero);
            body.Sleep();
        }
        thing.Transform.SetParent(ParkingPlace());
        thing.Active = false;
        if (!recycleQueues.TryGetValue(name, out Queue<SceneObject>? parked)) recycleQueues[name] = parked = new();
        parked.Enqueue(thing);
    }

    private Transform ParkingPlace()
    {
        if (recycleRoot is { Object.IsDestroyed: false }) return recycleRoot;
        var root = new SceneObject("RecycleRoot");
        root.Persist();
        return recycleRoot = root.Transform;
    }

    private SceneObject? Reuse(string name, Vector3 position, Transform? parent)
    {
        if (ConstData.GameMode == GameMode.EatBall || !recycleQueues.TryGetValue(name, out Queue<SceneObject>? parked)) return null;
        while (parked.TryDequeue(out SceneObject? thing))
        {
            if (!thing.Exists()) continue;
            thing.Transform.SetParent(parent);
            thing.Transform.Position = position;
            if (thing.Get<Collider>() is { } collider) collider.Enabled = true; // a prop may have switched it off
            thing.Name = name;
            thing.Active = true;
            thing.Get<BallComponent>()?.Refresh();
            return thing;
        }
        return null;
    }

    private SceneObject? Create(string name, Vector3 position, Transform? parent)
    {
        if (!prefabCache.TryGetValue(name, out Template? template)) return null;
        SceneObject thing = template.Build(parent, active: false);
        if (parent != null && position == Vector3.One) return thing;
        (thing.Transform.Position, thing.Transform.Rotation) = (position, Quaternion.Identity);
        return thing;
    }

    private void OnPrefabLoaded(ResourcesInfo info)
    {
        if (info.mainObject is Template template) prefabCache.TryAdd(info.GetArg<string>(0)!, template);
        if (info.GetArg<int>(1) == ForMap && --mapLoadsLeft == 0) FinishMap();
    }

    private void FinishMap()
    {
        if (isMapLoaded) return;
        isMapLoaded = true;
        ToolControl.I.LoadingUI?.LoadOver();
    }
}

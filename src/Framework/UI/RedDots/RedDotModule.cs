using System.Reflection;

namespace GameFramework;

/// <summary>
/// Shows red dots where something is new. A dot lists the types for which it stands, and a trigger decides for each type;
/// code that changes what a trigger looks at calls <see cref="NotifyAll"/>.
/// </summary>
public sealed class RedDotModule : GameFrameModule
{
    private readonly Dictionary<int, RedDotTriggerBase> triggers = [];
    private readonly Dictionary<int, List<RedDotItemBase>> items = [];

    public override int Priority => ModulePriority.RedDotModule;

    /// <summary>Brings all dots of a type up to date.</summary>
    public void NotifyAll(int type, RedDotArgsBase? args = null)
    {
        if (!items.TryGetValue(type, out List<RedDotItemBase>? dots)) return;
        for (int i = 0; i < dots.Count; i++)
            if (dots[i].Exists()) dots[i].Update(Check(dots[i].redDotTypes, args));
    }

    public override void OnInit(object[] args)
    {
        triggers.Clear();
        items.Clear();
        Log.Info("初始化RedDotModule完成");
        InitDone();
    }

    public override void OnStart()
    {
        foreach (Type type in Utility.AssemblyUtility.LoadGameAssembly().GetExportedTypes())
        {
            if (type.GetCustomAttribute<RedDotTriggerAttribute>() is not { } mark) continue;
            Log.Info(type.FullName!);
            if (mark.GameName != AppSetting.MineGameName) continue;
            if (triggers.ContainsKey(mark.RedDotType))
                CLog.Warning($"RedDotModule---注册红点触发器时，检测到有红点类型【{mark.RedDotType}】有重复的触发器，程序将使用最新的触发器");
            triggers[mark.RedDotType] = (RedDotTriggerBase)Activator.CreateInstance(type)!;
        }
    }

    public override void OnUpdate(float elapse, float realElapse) { }

    public override void OnShutdown() { }

    internal void Register(int[]? types, RedDotItemBase item)
    {
        foreach (int type in types ?? [])
            if (items.TryGetValue(type, out List<RedDotItemBase>? dots)) dots.Add(item);
            else items[type] = [item];
    }

    internal void Unregister(RedDotItemBase item)
    {
        foreach (List<RedDotItemBase> dots in items.Values) dots.RemoveAll(one => one == item);
    }

    /// <summary>Whether any of the types has a reason to show its dots.</summary>
    internal bool Check(int[]? types, RedDotArgsBase? args) =>
        types != null && Array.Exists(types, type => triggers.TryGetValue(type, out RedDotTriggerBase? trigger) && trigger.ShowRedDot(args));
}

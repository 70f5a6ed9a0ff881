using GameFramework;

namespace NewVelk;

/// <summary>How often objects were used again, for each class.</summary>
public sealed class ReferencePoolInformationWindow : FactsWindow
{
    private static readonly string[] Counters = ["Unused", "Using", "Acquire", "Release", "Add", "Remove"];

    private const float CounterWidth = 56;

    private bool showsFullNames;

    protected override void DrawScrollableContent()
    {
        Facts("Reference Pool Information", ("Enable Strict Check", ReferencePool.EnableStrictCheck), ("Reference Pool Count", ReferencePool.Count));
        showsFullNames = Gui.Toggle(showsFullNames, "Show Full Class Name");
        foreach (var assembly in ReferencePool.GetAllReferencePoolInfos().GroupBy(static one => one.Type.Assembly.GetName().Name))
        {
            Gui.Label($"<b>Assembly: {assembly.Key}</b>");
            using var box = Gui.Box();
            DrawLine(showsFullNames ? "<b>Full Class Name</b>" : "<b>Class Name</b>", [.. Counters.Select(static name => $"<b>{name}</b>")]);
            foreach (ReferencePoolInfo one in assembly.OrderBy(NameOf, StringComparer.InvariantCulture))
                DrawLine(NameOf(one), one.UnusedReferenceCount, one.UsingReferenceCount,
                    one.AcquireReferenceCount, one.ReleaseReferenceCount, one.AddReferenceCount, one.RemoveReferenceCount);
        }
    }

    private string NameOf(ReferencePoolInfo one) => showsFullNames ? one.Type.FullName! : one.Type.Name;

    private static void DrawLine(string name, params ReadOnlySpan<object> counters)
    {
        using var row = Gui.Row();
        Gui.Label(name);
        foreach (object counter in counters) Gui.Label($"<size=13>{counter}</size>", CounterWidth);
    }
}

namespace NewVelk;

/// <summary>How much memory the game takes.</summary>
public sealed class ProfilerInformationWindow : FactsWindow
{
    protected override void DrawScrollableContent()
    {
        GCMemoryInfo heap = GC.GetGCMemoryInfo();
        long used = GC.GetTotalMemory(false);
        Facts("Profiler Information",
            ("Supported", false),
            ("Enabled", false),
            ("Enable Binary Log", false),
            ("Area Count", 0),
            ("Max Used Memory", FormatByteSize(0)),
            (".NET Used Size", FormatByteSize(used)),
            (".NET Heap Size", FormatByteSize(heap.TotalCommittedBytes)),
            ("Used Heap Size", FormatByteSize(used)),
            ("Total Allocated Memory", FormatByteSize(heap.TotalCommittedBytes)),
            ("Total Reserved Memory", FormatByteSize(Environment.WorkingSet)),
            ("Total Unused Reserved Memory", FormatByteSize(heap.FragmentedBytes)),
            ("Allocated Memory For Graphics Driver", FormatByteSize(0)),
            ("Temp Allocator Size", FormatByteSize(0)));
    }
}

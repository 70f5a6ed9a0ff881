using GameFramework;

namespace Velk.Sdk;

/// <summary>Measures how fast data come.</summary>
public sealed class DownloadCounter
{
    private readonly Queue<Node> nodes = new();
    private readonly float updateInterval;
    private readonly float recordInterval;
    private Node? last;
    private float covered;
    private float timeLeft;

    /// <param name="updateInterval">Seconds between two measurements.</param>
    /// <param name="recordInterval">Seconds that a measurement looks back.</param>
    public DownloadCounter(float updateInterval, float recordInterval)
    {
        if (updateInterval <= 0) throw new GameFrameworkException("Update interval is invalid.");
        if (recordInterval <= 0) throw new GameFrameworkException("Record interval is invalid.");
        (this.updateInterval, this.recordInterval) = (updateInterval, recordInterval);
    }

    /// <summary>Bytes in a second.</summary>
    public float CurrentSpeed { get; private set; }

    public void RecordDownloadedLength(int length)
    {
        if (length <= 0) return;
        if (last == null || last.Age >= updateInterval) nodes.Enqueue(last = new());
        last.Length += length;
    }

    public void Update(float realElapse)
    {
        if (nodes.Count == 0) return;
        covered = Math.Min(covered + realElapse, recordInterval);
        timeLeft -= realElapse;
        foreach (Node node in nodes) node.Age += realElapse;
        while (nodes.TryPeek(out Node? oldest) && oldest.Age >= recordInterval) nodes.Dequeue();
        if (nodes.Count == 0)
        {
            (last, CurrentSpeed, covered, timeLeft) = (null, 0, 0, 0);
            return;
        }
        if (timeLeft > 0) return;
        CurrentSpeed = covered > 0 ? nodes.Sum(node => node.Length) / covered : 0;
        timeLeft += updateInterval;
    }

    private sealed class Node
    {
        public long Length;
        public float Age;
    }
}

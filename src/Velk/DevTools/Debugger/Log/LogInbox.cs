namespace NewVelk;

/// <summary>Lines of the log that wait for the game's thread. Any thread may write; of too many the oldest go.</summary>
internal sealed class LogInbox
{
    private const int MostLines = 1000;

    private readonly Lock gate = new();
    private Queue<LogLine> waiting = new(), taken = new();
    private int lostErrors;

    public void Put(LogLine line)
    {
        lock (gate)
        {
            if (waiting.Count == MostLines && LogRecord.IsError(waiting.Dequeue().Kind)) lostErrors++;
            waiting.Enqueue(line);
        }
    }

    /// <summary>The lines since the last call. They are there until the next one, and writing meanwhile does them no harm.</summary>
    /// <param name="errors">How many errors were among those that went.</param>
    public IReadOnlyCollection<LogLine> Take(out int errors)
    {
        taken.Clear();
        lock (gate)
        {
            (waiting, taken) = (taken, waiting);
            (errors, lostErrors) = (lostErrors, 0);
        }
        return taken;
    }
}

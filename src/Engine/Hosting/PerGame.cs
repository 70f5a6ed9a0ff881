namespace Engine;

/// <summary>
/// A value of which each running game has its own: what would otherwise be a static field. It is made when a game
/// first asks for it and gone when that game ends.
/// </summary>
public sealed class PerGame<T>(Func<T> create)
{
    private readonly int index = PerGameSlots.Next();

    public PerGame() : this(static () => default!) { }

    /// <summary>The value in the game that runs on this thread. Assignable, also through the reference.</summary>
    public ref T Value
    {
        get
        {
            ref object? slot = ref GameHost.Current.Slot(index);
            if (slot is Cell { IsMade: true } cell) return ref cell.Value;
            Interlocked.CompareExchange(ref slot, new Cell(), null);
            return ref Make((Cell)slot);
        }
    }

    /// <summary>Other threads wait for the value. One that asks for itself while being made finds the default.</summary>
    private ref T Make(Cell cell)
    {
        lock (cell)
        {
            if (cell.IsMade || cell.IsBeingMade) return ref cell.Value;
            cell.IsBeingMade = true;
            try
            {
                cell.Value = create();
                cell.IsMade = true;
            }
            finally
            {
                cell.IsBeingMade = false;
            }
        }
        return ref cell.Value;
    }

    private sealed class Cell
    {
        public T Value = default!;
        public volatile bool IsMade;
        public bool IsBeingMade;
    }
}

internal static class PerGameSlots
{
    private static int count;

    public static int Next() => Interlocked.Increment(ref count) - 1;
}

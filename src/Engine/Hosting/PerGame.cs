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
            if (slot is Cell cell) return ref cell.Value;
            // The cell stands before its value is made: a value that asks for itself while being made finds the default.
            var made = new Cell();
            if (Interlocked.CompareExchange(ref slot, made, null) is Cell earlier) return ref earlier.Value;
            made.Value = create();
            return ref made.Value;
        }
    }

    private sealed class Cell
    {
        public T Value = default!;
    }
}

internal static class PerGameSlots
{
    private static int count;

    public static int Next() => Interlocked.Increment(ref count) - 1;
}

using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// Work beside the game's thread, such as decoding. What comes of it is handed over between two frames. Without workers the
/// work itself is done there too, so that the same game always takes the same frames.
/// </summary>
internal sealed class Background(bool hasWorkers)
{
    private readonly ConcurrentQueue<Action> arrived = new();
    private int talks;

    /// <summary>How many of the talks are not over.</summary>
    public int Talks => Volatile.Read(ref talks);

    /// <param name="work">Must not touch the game.</param>
    /// <param name="arrive">Takes the result, or the error that ended the work.</param>
    public void Run<T>(Func<T> work, Action<T?, Exception?> arrive)
    {
        if (!hasWorkers) arrived.Enqueue(() => Do()());
        else Task.Run(() => arrived.Enqueue(Do()));

        Action Do()
        {
            try
            {
                T result = work();
                return () => arrive(result, null);
            }
            catch (Exception error)
            {
                return () => arrive(default, error);
            }
        }
    }

    /// <summary>Talks with somebody outside, who takes his time even without workers. What comes of it goes to <see cref="Arrive"/>.</summary>
    public void Talk(Func<Task> talk)
    {
        Interlocked.Increment(ref talks);
        Task.Run(async () =>
        {
            try
            {
                await talk().ConfigureAwait(false);
            }
            finally
            {
                Interlocked.Decrement(ref talks);
            }
        });
    }

    /// <summary>Has something done between this frame and the next; any thread may ask.</summary>
    public void Arrive(Action action) => arrived.Enqueue(action);

    /// <summary>Hands over what arrived; what that asks for waits for the next time.</summary>
    public void HandOver()
    {
        for (int count = arrived.Count; count > 0 && arrived.TryDequeue(out Action? next); count--)
        {
            try
            {
                next();
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
        }
    }
}

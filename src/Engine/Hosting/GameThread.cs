using System.Collections.Concurrent;

namespace Engine;

/// <summary>Brings code that awaited a task back to the game's thread: it goes on between the frame steps and the routines.</summary>
internal sealed class GameThread : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> waiting = new();

    public override void Post(SendOrPostCallback call, object? state) => waiting.Enqueue((call, state));

    /// <summary>Runs what is waiting now; what that posts waits for the next frame.</summary>
    public void Run()
    {
        for (int count = waiting.Count; count > 0 && waiting.TryDequeue(out (SendOrPostCallback Call, object? State) next); count--)
        {
            try
            {
                next.Call(next.State);
            }
            catch (Exception error) // of a method that nobody can await
            {
                Log.Exception(error);
            }
        }
    }

    /// <summary>Makes it the thread's context until the turn is disposed.</summary>
    public Turn Enter()
    {
        SynchronizationContext? before = Current;
        SetSynchronizationContext(this);
        return new(before);
    }

    internal readonly struct Turn(SynchronizationContext? before) : IDisposable
    {
        public void Dispose() => SetSynchronizationContext(before);
    }
}

namespace GameFramework;

/// <summary>What became of a task that was offered to an agent.</summary>
public enum StartTaskStatus : byte
{
    /// <summary>It is done already.</summary>
    Done,
    /// <summary>The agent works on it from now on.</summary>
    CanResume,
    /// <summary>The agent cannot take it now.</summary>
    HasToWait,
    UnknownError,
}

/// <summary>Works on one task at a time.</summary>
public interface ITaskAgent<T> where T : TaskBase
{
    /// <summary>Seconds without work; counted by the pool.</summary>
    float FreeWaitTimes { get; set; }

    T? Task { get; }

    void Initialize();

    StartTaskStatus Start(T task);

    void Update(float elapse, float realElapse);

    /// <summary>Lets go of the task.</summary>
    void Reset();

    void Shutdown();
}

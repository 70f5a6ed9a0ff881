namespace GameFramework;

/// <summary>Makes state machines, finds them by their owner's class and their name, and keeps them running.</summary>
public interface IFsmManager
{
    int Count { get; }
    bool HasFsm<T>() where T : class;
    bool HasFsm<T>(string? name) where T : class;
    IFsm<T>? GetFsm<T>() where T : class;
    IFsm<T>? GetFsm<T>(string? name) where T : class;
    FsmBase[] GetAllFsms();

    /// <summary>Makes a machine with one state of each class; it stands still until it is started.</summary>
    IFsm<T> CreateFsm<T>(T owner, params FsmState<T>[] states) where T : class;

    /// <inheritdoc cref="CreateFsm{T}(T, FsmState{T}[])"/>
    IFsm<T> CreateFsm<T>(string? name, T owner, params FsmState<T>[] states) where T : class;

    /// <returns>False when there is no such machine.</returns>
    bool DestroyFsm<T>() where T : class;

    /// <inheritdoc cref="DestroyFsm{T}()"/>
    bool DestroyFsm<T>(string? name) where T : class;

    /// <inheritdoc cref="DestroyFsm{T}()"/>
    bool DestroyFsm<T>(IFsm<T> fsm) where T : class;
}
